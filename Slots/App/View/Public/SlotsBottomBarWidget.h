#pragma once

#include <vector>

#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/View/Public/SlotsRoomBottomBar.h"

namespace engine {
class Skeleton;
}

namespace slots {

// The bottom bar of normal play. Themed worlds have another one.
class SlotsBottomBarWidget : public SlotsRoomBottomBar {
  public:
    explicit SlotsBottomBarWidget(SlotsBaseGameView& gameView);
    void init() override;
    void onEnter() override;

    void setLineAndBetLabel() override;
    void setButtonEnabled(bool isEnabled) override;
    void setLineButtonFlag(bool isFree) override { lineButtonFlag_ = isFree; }

    void showFireOnWin() override;
    void setFreespinCountVisible(bool isVisible) override;

    std::optional<Point> getWinLabelPosition() const override;

  protected:
    virtual void loadUI();
    virtual void onBetMax();
    void stopFireOnWin() override;

    Ref<Node> m_mainLayout;
    Ref<Button> btnAddLine, btnSubLine, btnBetMax;

  private:
    void loadButtons();
    void loadDisplays();
    void changeBet(bool isUp);
    void changeLine(bool isUp);
    void openShop();

    const ScopedLocalizedPictures captions_;
    Ref<Button> btnAddBet_, btnSubBet_;
    Ref<Label> labelBet_, labelLine_, labelTotalBet_;
    Ref<Node> imgTotalBetBg_, imgFreeSpinBg_, imgWinBg_;
    Ref<Skeleton> betMaxFlash_;
    Ref<Node> particleOnWin_;     // sparks around the win field
    bool lineButtonFlag_ = true;  // false: the line buttons stay disabled
};

}  // namespace slots
