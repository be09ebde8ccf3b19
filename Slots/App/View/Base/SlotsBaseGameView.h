#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Common/BaseGameView.h"
#include "Common/Messages.h"
#include "Common/Registry.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsWorkflow.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {

class SlotsBaseFeatureEffect;
class SlotsFlowEnterRoomAnimation;

/// A number that flies from the reels to the win label or to the chips.
struct FlyWinNumber {
    Chips chips = 0;
    double delay = 0;
    bool toWin = true;
    double holdingTime = 0;
    double scale = 1;
};

/// The machine screen that every machine type derives from: its layers, the order of what follows a spin,
/// free spins. Machine types override hooks; an override calls the base first unless it replaces the step.
class SlotsBaseGameView : public BaseGameView {
  public:
    SlotsBaseGameView() : workflow(*this) {}

    // ---- one spin ----
    /// True when no spin runs and no blocking step is queued.
    virtual bool checkCanPlay() const { return !isSpinning && workflow.checkCanPlay(); }
    virtual void startSpin(const std::vector<int>& /*testCode*/ = {}) {}
    virtual void stopSpin() {}
    virtual void stopAutoSpin() {}
    /// The state manager has stored a result.
    virtual void receiveResult() {}
    virtual void setSpinButtonCanStop() {}
    /// The reels stand.
    virtual void spinCompleted(bool /*isTimeout*/ = false) {}

    // ---- steps that other parts queue ----
    virtual void addAutoSpinFlow() {}
    virtual void addJackpotWinFlow(Chips) {}
    virtual void addCollectBonusWinFlow(Chips) {}
    virtual void addFlyWinNumberFlow(const FlyWinNumber&) {}
    virtual void addRateFlow() {}

    // ---- room entry, called by the control ----
    virtual void onJoinRoomSucceed(const JoinRoomSucceedMessage&) {}
    virtual void initRoomInfo() {}
    virtual void onSlotsRoomJoindSucceed(const RoomState&) {}
    virtual void showGuideWidget() {}
    /// Ends the step when the skin's entry animation is over.
    virtual void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>&) {}
    virtual void moveInPlayerView() {}

    // ---- free spins ----
    virtual void checkFreespin() {}
    virtual void freeSpinStart() {}
    virtual void freeSpinCompleted() {}
    virtual void changeFreeSpinBg(bool /*isFreeSpin*/) {}
    virtual void setFreeSpinMusic() {}

    // ---- bonus game and double-up ----
    virtual void onBonusChooseCompleted() {}
    virtual void onBonusGameCompleted() {}
    virtual void onGambleGameChipsChange(Chips) {}
    virtual void showGambleGame() {}
    virtual void onLeaveGambleGame(Chips) {}
    /// The spin button cashes out while the double-up game runs; false when none is on screen.
    virtual bool leaveGambleGame() { return false; }

    // ---- pop-ups and presentation ----
    virtual void showLevelUpWidget() {}
    virtual void onCollectLevelupBonus(bool /*flyCoins*/) {}
    virtual void showBankruptWidget(int /*remain*/, Chips /*bonus*/) {}
    virtual void showHurrahWidget(int /*remain*/, std::function<void()> /*handler*/) {}
    virtual void showHighRoller(bool) {}
    virtual void checkHighRoller() {}
    virtual void showAutoSpinTip() {}
    virtual void showTimeOutTip() {}
    virtual void stopItemWinEffect() {}
    virtual void stopAllWinEffect() {}
    virtual void loadPlayerPanel() {}
    virtual void setLineBoxNumber(int /*lines*/) {}
    /// The bet or the line count has changed: jackpots and collect maps look at it.
    virtual void onBetChanged() {}

    SlotsWorkflow workflow;
    std::unique_ptr<SlotsControl> control;

    Ref<Sprite> bg;
    Ref<Panel> tableLayer;  ///< holds table pictures, reels and the games inside the table
    Ref<Sprite> tableBg, tableFg, tableLineBg;  ///< tableBg and tableLineBg only where the skin has them
    Ref<Panel> featureEffectLayer;
    Ref<SlotsLineContainer> lineView;
    Ref<SlotsSpinItemsWidget> spinItemsView;
    Ref<TopBar> topBar;        ///< made by the control
    Ref<BottomBar> bottomBar;  ///< made by the control
    Ref<Node> playerView;      ///< the seats; nothing in the theme edition
    Ref<Button> gambleGameBtn;
    Ref<SlotsBaseFeatureEffect> featureEffect;  ///< only where the skin has one

    Point tableMovePos;  ///< where the table stands in free spins and tournaments
    bool isTournament = false;
    bool isSpinning = false;
    bool isFreeSpin = false;
    int freeSpinnedCount = 0;  ///< free spins played in the series
    bool isShowGambleGame = false;
    bool isPlayedGambleGame = false;
    bool isShowLineBox = false;
    bool isShowingJackpotWin = false;
    Chips levelupBonus = 0;  ///< level-up chips not shown yet
};

struct GameViews : Registry<GameViews, Ref<SlotsBaseGameView>()> {};

}  // namespace slots
