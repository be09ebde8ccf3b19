#pragma once

#include <optional>
#include <vector>

#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

class SlotsAdventureGameView;

// Reels of the machines with two dragons. The red dragon burns the spinning symbols: eggs, which are wilds,
// fall onto the reels, the result falls in behind them, and the spin ends. The blue dragon turns whole reels
// into frozen wilds, from right to left. They stay until its free spins are over, and only the other reels
// spin.
//
// The wilds of a dragon lie on a layer above the reels; the symbols below them are hidden.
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
    virtual void freeSpinCompleted();

    // ---- the blue dragon ----
    // Whether the dragon has to freeze further columns before the next spin.
    bool hasColumnsToFreeze() const { return shownFrozenColumns_ < frozenColumns(); }
    // Places wilds on the frozen columns that have none yet.
    void freezeItems();
    void showEggBecomeCold();
    void changeScatterToEgg();

    // ---- the red dragon ----
    // Whether the result has been received but the fire has not reached the reels yet.
    bool isFirePending() const { return fireState_ == FireState::Pending; }
    void burnItems();
    // Places the eggs, and then drops the result. Does nothing if that has been done or the spin has ended.
    void addEggItems();

    // ---- flight of a dragon over the reels, on machines that have one ----
    virtual void showRedFlight() {}
    virtual void showBlueFlight() {}

    void showScatterBonusAnimation();

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) final { return createSymbol(id); }
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    void loadUI() override;
    void calculateSpinningCount() override;
    void receiveResult() override;
    void checkNervousSpin(int column) override;

    // ---- hooks of skins ----
    virtual Ref<SlotsAdventureItemSprite> createSymbol(int id);
    virtual void freezeColumn(int column);
    // Whether the eggs fall from above. Otherwise they appear in their cells.
    virtual bool doEggsFall() const { return true; }
    virtual double burnSeconds() const { return 0.7; }

    // Hides all symbols until the next spin.
    void hideItems();
    void fadeReels(double seconds, std::function<void()> done);
    // Moves the wilds in front of the frame.
    void moveWildsToFront();
    Ref<SlotsAdventureItemSprite> addWild(Cell cell);
    using SymbolVisit = std::function<void(SlotsAdventureItemSprite&)>;
    void forEachSymbol(const SymbolVisit& visit);
    static std::optional<int> featureMode();
    // Returns the columns, from 0, that get eggs, or all frozen ones.
    static const std::vector<int>& featureStrips();

    Ref<Node> featureLayout;  // layer of the dragons' wilds, in the coordinates of the reel window

  private:
    enum class FireState { None, Pending, Burning, Burnt };

    SlotsAdventureGameView& gameView() const;
    bool isFeature(int mode) const;  // whether free spins of this mode are running
    int frozenColumns() const;
    void forEachScatter(const SymbolVisit& visit);
    void clearWilds();
    void showSpinningItems();
    // Moves the symbols above the reels, where they are invisible, and removes all steps of the reels.
    void hideItemsToTop();
    // Returns the cells in which the red dragon's eggs land.
    std::vector<Cell> eggCells() const;
    void dropEgg(SlotsAdventureItemSprite& egg);
    void showItemsFromTop();
    void showItemsFromTopCompleted();
    Point positionAboveWindow(Cell cell) const;
    void playBoyReaction();

    Grid<Ref<SlotsAdventureItemSprite>> wilds_;
    int shownFrozenColumns_ = 0;  // frozen columns that have their wilds
    FireState fireState_ = FireState::None;
    bool areSymbolsHidden_ = false;  // until the next spin
    bool isBoyNervous_ = false;
};

}  // namespace slots
