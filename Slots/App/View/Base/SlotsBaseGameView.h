#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Common/BaseGameView.h"
#include "Common/Messages.h"
#include "Common/Registry.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsWorkflow.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/HostEvents.h"

namespace slots {

class SlotsBaseFeatureEffect;
class SlotsFlowEnterRoomAnimation;
class SlotsRoomJackpotSprite;

// The machine screen that every machine type derives from: its layers, the order of what follows a spin,
// free spins. Machine types override hooks; an override calls the base first unless it replaces the step.
//
// The class is written in four files: SlotsBaseGameView.cpp builds the screen and runs its frame,
// SlotsBaseGameViewSpin.cpp a spin and what follows it, SlotsBaseGameViewRoom.cpp the room and what happens
// in it, SlotsBaseGameViewModes.cpp free spins, the double-up game and the player's pop-ups.
class SlotsBaseGameView : public BaseGameView {
  public:
    SlotsBaseGameView();
    ~SlotsBaseGameView() override;
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;
    void update(double dt) override;

    // ---- one spin ----
    // True when no spin runs and no blocking step is queued.
    bool checkCanPlay() const { return !isSpinning && workflow.checkCanPlay(); }
    virtual void startSpin(const std::vector<int>& testCode = {});
    void stopSpin();
    void stopAutoSpin();
    // The state manager has stored a result.
    virtual void receiveResult();
    void setSpinButtonCanStop();
    // The reels stand.
    virtual void spinCompleted(bool isTimeout = false);

    // ---- steps that other parts queue ----
    virtual void addAutoSpinFlow();
    void addJackpotWinFlow(Chips showWin);
    void addCollectBonusWinFlow(Chips showWin);
    void addFlyWinNumberFlow(const FlyWinNumber& number);
    void addRateFlow();
    void addHandlerFlow(const std::string& name, int sort, std::function<void()> handler, double delay = 0,
                        bool isBlocking = false);
    // Shows a widget as a blocking step.
    Ref<SlotsFlowPushEffectItem> addPushFlow(int sort, std::function<Ref<PushedWidget>()> make,
                                             const std::string& name = "pusheffect", double delay = 0);

    // ---- room entry, called by the control ----
    virtual void onJoinRoomSucceed(const JoinRoomSucceedMessage& message);
    virtual void initRoomInfo() {}
    virtual void onSlotsRoomJoindSucceed(const RoomState& room);
    virtual void showGuideWidget() {}
    // Calls the step's endFlow() once, when the skin's entry animation is over.
    virtual void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step);
    void moveInPlayerView();
    void loadPlayerPanel();

    // ---- free spins ----
    virtual void checkFreespin();
    virtual void freeSpinStart();
    virtual void freeSpinCompleted();
    virtual void changeFreeSpinBg(bool isFreeSpin);
    virtual void setFreeSpinMusic();

    // ---- bonus game and double-up ----
    virtual void onBonusChooseCompleted();
    virtual void onBonusGameCompleted();
    void onGambleGameChipsChange(Chips stake);
    virtual void showGambleGame();
    virtual void onLeaveGambleGame(Chips stake);
    // The spin button cashes out while the double-up game runs; false when none is on screen.
    bool leaveGambleGame();

    // ---- pop-ups and presentation ----
    void showLevelUpWidget();
    void onCollectLevelupBonus(bool isFlyCoins);
    void showBankruptWidget(int remain, Chips bonus);
    void showHurrahWidget(int remain, std::function<void()> onLeave);
    virtual void showHighRoller(bool isOn);
    void checkHighRoller();
    void showAutoSpinTip();
    void showTimeOutTip();
    virtual void stopItemWinEffect();
    void stopAllWinEffect();
    void setPlayerPanelVisibleWithChildren(bool isVisible);
    void showJackpotBanner(bool isVisible);
    // Slides a winner of a room jackpot in; dropped in free spins and tournaments.
    void showJackpotWinnerWidget(const JackpotWinner& winner);
    void setLineBoxNumber(int lines);
    // The bet or the line count has changed: jackpots and collect maps look at it.
    virtual void onBetChanged();

    // Path of a picture in the machine's folder.
    std::string machinePicture(const std::string& file) const;
    // Moves the table and its lines, as an offset from the middle of the screen.
    void placeTable(Point offset);

    SlotsWorkflow workflow;
    std::unique_ptr<SlotsControl> control;

    Ref<Sprite> bg;
    Ref<Panel> tableLayer;                      // holds table pictures, reels and the games inside the table
    Ref<Sprite> tableBg, tableFg, tableLineBg;  // tableBg and tableLineBg only where the skin has them
    Ref<Panel> featureEffectLayer;
    Ref<SlotsLineContainer> lineView;
    Ref<SlotsSpinItemsWidget> spinItemsView;
    Ref<TopBar> topBar;           // made by the control
    Ref<BottomBar> bottomBar;     // made by the control
    Ref<PlayerPanel> playerView;  // the seats; nothing in the theme edition
    Ref<Button> gambleGameBtn;
    std::shared_ptr<SlotsBaseFeatureEffect> featureEffect;  // only where the skin has one
    Ref<SlotsRoomJackpotSprite> jackpotNode;                // made in loadBg() by rooms with a jackpot

    Point tableMovePos;  // where the table stands in free spins and tournaments
    bool isTournament = false;
    bool isSpinning = false;
    bool isFreeSpin = false;
    int freeSpinnedCount = 0;  // free spins played in the series
    bool isShowGambleGame = false;
    bool isPlayedGambleGame = false;
    bool isShowLineBox = false;  // the player changes the line count
    bool isShowingJackpotWin = false;
    Chips levelupBonus = 0;        // level-up chips not shown yet
    bool isGoToStorePage = false;  // the player has gone to rate the game

  protected:
    // ---- hooks of machine types: the screen ----
    void loadUI() override;
    virtual void loadBg();
    virtual void loadTable();
    virtual void loadLineBox();
    virtual void loadControl();
    virtual void loadGambleGameBtn();
    virtual Ref<PlayerPanel> createPlayerPanel();
    virtual Ref<SlotsSpinItemsWidget> createSpinItemsView();
    virtual Ref<SlotsLineContainer> createLineContainer();

    // ---- hooks of machine types: what follows a spin ----
    virtual void addFlows();
    virtual void addWinLinesFlow();
    virtual void addChipsUppingFlow();
    virtual void addFiveKindFlow();
    virtual void addWinFireFlow();
    virtual void addMegaWinFlow();
    virtual void addBigWinFlow();
    virtual void addBonusFlow();
    virtual void addBonusElementFlow();
    virtual void addBonusGameFlow();
    virtual void addScatterFlow();
    virtual void addScatterElementFlow();
    virtual void addScatterEffectFlow();
    virtual void addFreespinStartFlow();
    virtual void addFreeSpinEndFlow();
    void addCheckfreespinFlow();
    void addRefreshButtonFlow();
    void addIdleFlow();
    void addStopAllWinEffectFlow();
    void addVideoBonusFlows();
    // A machine's own celebration of won free spins.
    virtual Ref<PushedWidget> createScatterEffectWidget();

    // ---- hooks of machine types: the room ----
    // Moves away what the entry animation brings in.
    virtual void prepareToEnterRoom() {}
    virtual void addShowAutoSpinFlow();
    virtual void receiveSomeoneWinJackpotMessage(const host::SlotsReceiveJackpot& jackpot);
    virtual std::string getGambleGameBgPath() const;

    void onGambleGame();
    const Ref<Sprite>& lineBoxRight() const { return lineBoxRight_; }
    // A small win counts itself up after this spin.
    bool isShowWinEffect() const { return isShowWinEffect_; }

  private:
    void listenToHost();
    void receiveErrorOrSuccessMessage(const host::GameServiceErrorOrSuccessResponseMessage& result);
    void moveLineBox(double dt);
    void showNextJackpotWinner();
    void loadJackpotWinnerWidget();
    void addEnterRoomAnimationFlow();
    void addWaitingFeatures();
    void receiveLateResult();
    void startFreeSpinSeries();
    void endFreeSpinSeries();
    void receiveEnterForegroundMessage();
    void refuseSpin(const host::GameServiceErrorOrSuccessResponseMessage& result);

    std::string machineName_;
    Ref<Sprite> lineBoxLeft_, lineBoxRight_;  // only where the sheet has them
    std::vector<Ref<Label>> lineBoxNumbers_;
    Ref<SlotsJackpotWinnerWidget> jackpotWinnerWidget_;
    std::deque<JackpotWinner> jackpotWinnerList_;
    Ref<SlotsFlowPushEffectItem> gambleGameFlow_;
    Ref<Sprite> gambleGameBg_;
    bool isJoinRoomSucceed_ = false;
    bool isShowWinEffect_ = false;          // a small win counts itself up after this spin
    bool freeSpinStartViewShowed_ = false;  // the series has been started
    bool hasSendLog_ = false;
};

struct GameViews : Registry<GameViews, Ref<SlotsBaseGameView>()> {};

}  // namespace slots
