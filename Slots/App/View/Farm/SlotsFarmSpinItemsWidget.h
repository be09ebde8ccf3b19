#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmItemSprite.h"

namespace slots {

// Reels of the farm. In normal play they spin; in free spins they stand until the result is known, then the
// old symbols fall out and the new ones fall in.
class SlotsFarmSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;

    void startSpin() override;
    void receiveResultMessage() override;
    void receiveSpinError(bool needAlert) override;
    void onColumnSpinCompleted() override;

    void showScatterAnimation() override;
    void showAnimationForever(int itemId) override;
    void showAllWinAnimation();
    // Plays the sounds of the winning animals in the first column, or that of a winning wild.
    void showAllWinMusicEffects();

  protected:
    double spinSpeed() const override { return 1500; }
    double stopDelay(int column) const override;
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    Ref<SlotsPreSpinFlowItem> createPreSpinFlowItem() override;
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    bool checkCanWinScatter(int column) override;
    void playScatterAudio(int column) override;
    int lastSymbolWithSound() const override { return LAST_ANIMAL; }

  private:
    bool isFreeSpin() const;
    // Ends the spin without a result.
    void endSpinAfter(double seconds);
    void playSymbolAnimation(Cell cell, int animation);
};

}  // namespace slots
