#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmItemSprite.h"

namespace slots {

// The farm's reels. In normal play they turn; in free spins they stand until the result is there, then the
// symbols fall out and it falls in.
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
    // The animals of the first column are heard.
    void showAllWinMusicEffects();

  protected:
    double spinSpeed() const override { return 1500; }
    double stopDelay(int column) const override;
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    Ref<SlotsPreSpinFlowItem> createPreSpinFlowItem() override;
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    void setBufferItems() override;
    bool checkCanWinScatter(int column) override;
    void playScatterAudio(int column) override;
    int lastSymbolWithSound() const override { return LAST_ANIMAL; }

  private:
    bool isFreeSpin() const;
    // Without a result.
    void endSpinAfter(double seconds);
    void playSymbolAnimation(Cell cell, int animation);
};

}  // namespace slots
