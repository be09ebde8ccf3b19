#pragma once

#include <map>

#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"
#include "Slots/App/View/Sticky/SlotsStripSpinItemsWidget.h"

namespace slots {

// Reels on which each wild of the free spins sticks to its cell while the strips spin below it.
class SlotsStickySpinItemsWidget : public SlotsStripSpinItemsWidget {
  public:
    using SlotsStripSpinItemsWidget::SlotsStripSpinItemsWidget;

    void startStickyFreeSpin();
    void stopStickyFreeSpin();
    virtual void playAllWildAnimation();
    // Fades hidden symbols in, with a delay for each cell.
    void fadeInItems(double seconds, const std::function<double(Cell)>& delay);

    void startSpin() override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    bool checkAllCompleted() override { return checkStickyCompleted(); }
    void showAnimationForever(int itemId) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsStickyItemSprite>(id); }
    // Adds a new sticky wild to the screen, at the start of its way to its cell.
    virtual void addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z);

    static int getStickyWildListKey(Cell cell) { return 100 * cell.col + cell.row; }
    std::map<int, Ref<SlotsStickyItemSprite>> stickyWildList;  // keys from getStickyWildListKey()

  private:
    void checkAndAddStickyWildElement(int column);
    void addMissedStickyWilds();
    void pin(Cell cell);
    // Whether all sticky wilds have reached their cells.
    bool checkStickyCompleted() const;
};

}  // namespace slots
