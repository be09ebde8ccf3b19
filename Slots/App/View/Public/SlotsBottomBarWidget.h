#pragma once

#include <memory>
#include <vector>

#include "Common/Widget/LocalizedPictures.h"
#include "Slots/App/View/Public/SlotsRoomBottomBar.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsHighRollerButton;
class SlotsMyCorner;
class SlotsPulsingLabel;

// The lower bar of normal play: spin button, bet and lines, win, free-spin counter, the player's own corner.
class SlotsBottomBarWidget : public SlotsRoomBottomBar {
  public:
    explicit SlotsBottomBarWidget(SlotsBaseGameView& gameView);
    ~SlotsBottomBarWidget() override;
    void init() override;
    void onEnter() override;
    void tick(double dt) override;

    void refreshSpinButton() override;
    void setSpinButtonVeiled(bool isVeiled) override;
    void setButtonEnabled(bool isEnabled) override;
    void setLineButtonFlag(bool isFree) override { lineButtonFlag_ = isFree; }

    void setWinValue(Chips win) override;
    void showFireOnWin() override;
    void setFreespinCountVisible(bool isVisible) override;
    void refreshFreeSpinCount() override;

    int checkHighRoller() const override;
    void refreshHighRollerButton() override;
    void enableHighRollerButton(bool isEnabled) override;

    void setMyHeadIcon(const std::string& url) override;
    void setMyName(const std::string& name) override;
    void setMyGiftButtonVisible(bool isVisible) override;

    std::optional<Point> getSpinButtonPosition() const override;
    std::optional<Point> getWinLabelPosition() const override;
    std::optional<Point> getWinLabelWorldPosition() const override;
    std::optional<Point> getMyGiftBgWorldPosition() const override;
    Ref<Node> getMyHeadIconBg() const override;

  protected:
    virtual void loadUI();
    // The bet per line as it is shown, high-roller multiple included.
    Chips getBet() const;
    virtual void setLineAndBetLabel();
    virtual void changeLine(bool isUp);
    virtual void onBetMax();
    void endWinShow() override;
    void onFreeSpinUsed() override;
    // What every change of bet or lines brings: sound, lines, the end of the last win's show.
    void changeBetSetting(bool isShowLineBox, bool isUp);

    Ref<Node> m_mainLayout;
    Ref<Button> btnAddLine, btnSubLine, btnBetMax;
    Ref<Label> labelTotalBet;

  private:
    void loadButtons();
    void loadDisplays();
    void changeBet(bool isUp);
    void toggleHighRoller();
    void openShop();

    const LocalizedPictures captions_;
    std::unique_ptr<SlotsSpinButton> spinButton_;
    std::unique_ptr<SlotsHighRollerButton> highRoller_;
    std::unique_ptr<SlotsMyCorner> myCorner_;
    std::unique_ptr<SlotsPulsingLabel> winLabel_, freeSpinLabel_;
    Ref<host::ScrollNumberWidgetContainer> winNumber_;
    Ref<Button> btnSpin_, btnAddBet_, btnSubBet_, btnPayTable_;
    Ref<Label> labelBet_, labelLine_;
    Ref<Node> imgTotalBetBg_, imgFreeSpinBg_, imgWinBg_;
    Ref<Skeleton> betMaxFlash_;
    std::vector<Ref<Node>> particleOnWin_;
    Chips winValue_ = 0;
    bool lineButtonFlag_ = true;  // false: the machine keeps its line count
};

}  // namespace slots
