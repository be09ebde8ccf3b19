#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsSpinButton.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace slots {

class SlotsHighRollerButton;
class SlotsPayTableWidget;
class SlotsPulsingLabel;

// What a lower bar does in a machine, however it looks: when a spin may start and what the spin button means,
// auto spin, high stakes, win and free-spin counter, the pay table. Subclasses bring the layout.
class SlotsRoomBottomBar : public BottomBar {
  public:
    explicit SlotsRoomBottomBar(SlotsBaseGameView& gameView);
    ~SlotsRoomBottomBar() override;
    void tick(double dt) override;

    void startSpin() override;
    void stopAutoSpin() override;
    void setButtonEnabled(bool isEnabled) override;
    void closePayTableView() override;

    void setWinValue(Chips win) override;
    void refreshFreeSpinCount() override;

    void refreshHighRollerButton() override;

    std::optional<Point> getSpinButtonPosition() const override;
    std::optional<Point> getWinLabelWorldPosition() const override;

  protected:
    // What every layout has.
    struct Widgets {
        Ref<Button> spin, payTable;
        Ref<Label> win, freeSpinCount;
        Ref<Sprite> highRoller, highRollerFire;
        SlotsSpinButton::Style spinStyle = SlotsSpinButton::Style::Pictured;
    };
    void bindWidgets(const Widgets& widgets);

    // The win on show at a part of its usual size, once it has stopped pulsing.
    void setIdleWinScale(float part);

    // Every tap on bet, lines or both ends here: nothing happens while the machine can't be played. True: a
    // spin costs something else now.
    enum class BetPart { Bet, Lines, Both };
    bool changeBetSetting(BetPart part, const std::function<void()>& change);
    // The lines that are staked, while the player changes them.
    virtual void showBetLines(bool isShown);

    // True: an offer has taken the place of the spin that was asked for.
    virtual bool showsOfferBeforeSpin() { return false; }
    // An offer to buy chips was shown to a player who has too few.
    virtual bool offerChips();
    virtual void stopFireOnWin() {}
    // The double-up game may be left now.
    virtual bool canCashOut() const { return true; }

  private:
    void refreshSpinButton();
    SlotsSpinButton::State spinButtonState() const;
    void onTapSpin();
    void startAutoSpin();
    void onPayTableView();
    bool checkEnoughChips() const;
    void showNotEnoughChips();
    void onHighRoller();

    std::unique_ptr<SlotsSpinButton> spinButton_;
    std::unique_ptr<SlotsHighRollerButton> highRoller_;
    std::unique_ptr<SlotsPulsingLabel> winLabel_, freeSpinLabel_;
    Ref<host::ScrollNumberWidgetContainer> winNumber_;
    Ref<Node> btnSpin_;
    Chips winValue_ = 0;
    Ref<SlotsPayTableWidget> payTablePage_;
};

}  // namespace slots
