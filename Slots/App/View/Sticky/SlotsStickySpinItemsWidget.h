#pragma once

#include <map>

#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"
#include "Slots/App/View/Sticky/SlotsStripSpinItemsWidget.h"

namespace slots {

// Reels on which every wild of the free spins is pinned to its cell while the strips turn on below it.
class SlotsStickySpinItemsWidget : public SlotsStripSpinItemsWidget {
  public:
    using SlotsStripSpinItemsWidget::SlotsStripSpinItemsWidget;

    void startStickyFreeSpin();
    void stopStickyFreeSpin();
    virtual void playAllWildAnimation();
    // Symbols that have been faded out come back, each column or cell in its own time.
    void fadeInItems(double seconds, const std::function<double(Cell)>& delay);

    void tick(double dt) override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    bool checkAllCompleted() override { return checkStickyCompleted(); }
    void showAnimationForever(int itemId) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsStickyItemSprite>(id); }
    // They have won free spins, and what has won nothing steps back.
    virtual void celebrateScatters();
    // Puts a new pin on the screen, where its way to its cell begins.
    virtual void addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z);
    // Tells a wild that stays from one that has merely landed.
    void addClasp(Cell cell);

    static int getStickyWildListKey(Cell cell) { return 100 * cell.col + cell.row; }
    std::map<int, Ref<SlotsStickyItemSprite>> stickyWildList;  // the pins

  private:
    void checkAndAddStickyWildElement(int column);
    void addMissedPins();
    // Scatters count below a pin, too: it makes way for as long as they are celebrated.
    void uncoverScatters();
    void pin(Cell cell);
    // Every pin has arrived.
    bool checkStickyCompleted() const;

    std::vector<Ref<Node>> clasps_;
};

}  // namespace slots
