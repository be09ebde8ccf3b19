#pragma once

#include <optional>
#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

class SlotsAdventureGameView;

// Reels that two dragons play with. The red one burns the turning symbols away: eggs come down, the result
// falls in behind them, and that ends the spin. The blue one freezes whole reels, from the right, into wilds
// that stand until its free spins are over; only the others turn.
//
// Wilds that a dragon brings lie on a layer over the reels; the symbols below are hidden.
class SlotsAdventureSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    explicit SlotsAdventureSpinItemsWidget(SlotsAdventureGameView& gameView);

    void startSpin() override;
    void receiveResultMessage() override;
    void onSpinTimeOut(bool needAlert) override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    void resetAllItems() override;

    // ---- free spins ----
    // The columns that the dragon has taken before the player came back.
    void resumeFeature();
    virtual void freeSpinCompleted();

    // ---- the blue dragon ----
    // Lays wilds on the listed columns that have none yet.
    void freezeItems();
    void showEggBecomeCold();
    void changeScatterToEgg();

    // ---- the red dragon ----
    // The result is here, the fire is not yet over the reels.
    bool isFirePending() const { return fireState_ == FireState::Pending; }
    void burnItems();
    // The result falls in behind the eggs. Without effect once the spin has ended, or when done already.
    void addEggItems();

    // ---- the dragon that takes off for them, where one does ----
    virtual void showRedFlight() {}
    virtual void showBlueFlight() {}

    void showScatterBonusAnimation();

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) final { return createSymbol(id); }
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    void loadUI() override;
    void calculateSpiningCount() override;
    void receiveResult() override;
    void checkNervousSpin(int column) override;

    // ---- hooks of skins ----
    virtual Ref<SlotsAdventureItemSprite> createSymbol(int id);
    virtual void freezeColumn(int column);
    // The eggs come down from above; else they show themselves in their cells.
    virtual bool doEggsFall() const { return true; }
    virtual double burnSeconds() const { return 0.7; }

    // Empties the board until the next spin.
    void hideItems();
    void fadeReels(double seconds, std::function<void()> done);
    // The wilds lie before the frame, and so before whoever flies over it.
    void moveWildsToFront();
    Ref<SlotsAdventureItemSprite> addWild(Cell cell);
    using SymbolVisit = std::function<void(SlotsAdventureItemSprite&)>;
    void forEachSymbol(const SymbolVisit& visit);
    static std::optional<int> featureMode();
    const std::vector<int>& featureStrips() const { return featureStrips_; }

    Ref<Node> featureLayout;  // the layer of the dragons' wilds, in the coordinates of the reel window

  private:
    enum class FireState { None, Pending, Burning, Burnt };

    SlotsAdventureGameView& gameView() const;
    bool isFeature(int mode) const;  // its free spins run
    int frozenColumns() const;
    void forEachScatter(const SymbolVisit& visit);
    void clearWilds();
    void showSpinningItems();
    // Takes the symbols above the window, and all steps of the reels with them.
    void hideItemsToTop();
    // Where the red dragon's eggs come to lie.
    std::vector<Cell> eggCells() const;
    void dropEgg(SlotsAdventureItemSprite& egg);
    void showItemsfromTop();
    void showItemsfromTopCompleted();
    Point positionAboveWindow(Cell cell) const;
    void playBoyReaction();

    std::vector<int> featureStrips_;  // from 0: columns that get eggs, or all frozen ones
    Grid<Ref<SlotsAdventureItemSprite>> wilds_;
    int shownFrozenColumns_ = 0;  // frozen columns whose wilds lie there
    FireState fireState_ = FireState::None;
    bool areSymbolsHidden_ = false;  // the next spin brings the symbols back
    bool isBoyNervous_ = false;
};

}  // namespace slots
