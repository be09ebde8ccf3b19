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

    void startSpin() override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    bool checkAllCompleted() override { return checkStickyCompleted(); }
    void showAnimationForever(int itemId) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsStickyItemSprite>(id); }
    // Puts a new pin on the screen, where its way to its cell begins.
    virtual void addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z);

    static int getStickyWildListKey(Cell cell) { return 100 * cell.col + cell.row; }
    std::map<int, Ref<SlotsStickyItemSprite>> stickyWildList;  // the pins

  private:
    void checkAndAddStickyWildElement(int column);
    void addMissedStickyWilds();
    void pin(Cell cell);
    // Every pin has arrived.
    bool checkStickyCompleted() const;
};

}  // namespace slots
