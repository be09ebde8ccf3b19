#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Common/BaseGameView.h"
#include "Common/Registry.h"
#include "Slots/App/Controller/SlotsWorkflow.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/AnimatedPicture.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

class BottomBar;
class PlayerPanel;
class PushedWidget;
class SlotsBaseFeatureEffect;
class SlotsControl;
class SlotsFlowEnterRoomAnimation;
class SlotsFlowPushEffectItem;
class SlotsGambleTable;
class SlotsJackpotTicker;
class SlotsLineBoxes;
class SlotsLineContainer;
class SlotsOwnPlayerView;
class SlotsPlayerPopups;
class SlotsRoomJackpotSprite;
class SlotsSpinItemsWidget;
class TopBar;
struct JoinRoomSucceedMessage;
struct RoomState;

// The machine screen, base class of all machine types. It builds the layers, runs a spin, queues the steps
// that follow it, and runs free spins. Machine types override hooks; an override calls the base unless it
// replaces the step.
//
// Reels, lines, bars, seats and the double-up game have classes of their own, which reach each other through
// this class.
//
// The class is implemented in four files: SlotsBaseGameView.cpp builds and updates the screen,
// SlotsBaseGameViewSpin.cpp runs a spin, SlotsBaseGameViewFlows.cpp queues the steps after it, and
// SlotsBaseGameViewModes.cpp has the room entry, free spins, bonus and double-up games.
class SlotsBaseGameView : public BaseGameView {
  public:
    SlotsBaseGameView();
    ~SlotsBaseGameView() override;
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;
    void update(double dt) override;

    // ---- state of play ----
    bool isTournament() const;
    bool isSpinning() const { return isSpinning_; }
    // Whether free spins are being played. False on the first start page and on the end page.
    bool isFreeSpin() const;
    // Whether no spin runs and no blocking step is queued.
    bool checkCanPlay() const { return !isSpinning_ && workflow.checkCanPlay(); }
    // Whether the spin button offers a spin. Unlike checkCanPlay(), this doesn't change for the moment that a
    // small win blocks, so the button doesn't flicker.
    bool offersSpin() const { return !isSpinning_ && workflow.canPlaySoon(); }
    // Whether the player can spin and no free spins are pending or running. Always false in tournaments.
    bool isIdle();

    // ---- one spin ----
    virtual void startSpin();
    // Called when the player stops the reels.
    void stopSpin();
    void stopAutoSpin();
    // Called when the state manager has stored a result.
    virtual void receiveResult();
    void setSpinButtonCanStop();
    // Called when the reels have stopped.
    virtual void spinCompleted(bool isTimeout = false);
    // Stops reels, steps and effects at the end of a tournament.
    virtual void endPlay();
    // Ends the presentation of the last win: lines, frames, shadow and symbol animations.
    // lineView->hideLine() leaves the symbols as they are.
    void stopAllWinEffect();
    // Called when the bet or the number of lines may have changed.
    virtual void onBetChanged();
    // Called when the player turns high-roller mode on or off.
    void showHighRoller(bool isOn);
    // Queue the presentation of a room jackpot, and of a completed treasure map.
    void addJackpotWinFlow(Chips showWin);
    void addCollectBonusWinFlow(Chips showWin);
    // Shows the win as a number that flies to the bottom bar.
    void showWinNumberFly();

    // ---- room entry ----
    virtual void onJoinRoomSucceed(const JoinRoomSucceedMessage& message);
    virtual void initRoomInfo() {}
    virtual void onSlotsRoomJoinSucceed(const RoomState& room);
    // Plays the machine's entry animation. Overrides call the step's endFlow() when it is over.
    virtual void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step);
    void moveInPlayerView();
    virtual void showAutoSpinTip();

    // ---- free spins ----
    // Changes the screen to its free-spin look. Only the first call in a series has an effect.
    void freeSpinStart();
    // Starts the free-spin series, or ends it when no free spins are left.
    virtual void checkFreespin();
    // Called when the end page of the free spins closes or begins to fade out.
    virtual void freeSpinCompleted();
    virtual void changeFreeSpinBg(bool isFreeSpinLook);
    virtual std::string freeSpinMusic() const;
    // Mutes the background music until the free spins start. Pages in between still play their own music.
    void muteMusicUntilFreeSpins();

    // ---- bonus game and double-up game ----
    void onBonusChooseCompleted();
    virtual void onBonusGameCompleted();
    // Called when the player opens the double-up game, when it appears, and when it ends.
    void onGambleGame();
    virtual void showGambleGame();
    virtual void onLeaveGambleGame();

    // ---- the screen ----
    // Shows the tournament's background. Changes to the machine's own background stay hidden meanwhile.
    void showTournamentBackground(const std::string& picture);
    // In a tournament, shows the machine's own background instead, for free spins that change it.
    void showMachineBackground(bool isShown);
    // Returns the background that is visible: the machine's own, or the tournament's.
    Node& visibleBackground() const;
    // Moves the reels and their pay lines. `offset` is measured from the middle of the screen.
    void moveTable(Point offset);
    // Returns the position of `tableLayer` at rest, even while it shakes.
    Point tablePosition() const { return tablePosition_; }
    // Adds a layer in front of the reels that has the same coordinates as `tableLayer`. moveTable() moves
    // both.
    Ref<Panel> addLayerOverTable(int z);
    void showLayersOverTable(bool isShown);
    // Return the edges of the reels' frame in its normal place, measured from the middle of the screen.
    float reelsLeftX() const;
    float reelsRightX() const;
    // Returns the scale at which the reels fit the screen.
    float tableScale() const;
    void setPlayerPanelVisibleWithChildren(bool isVisible);
    // Opens a page over the machine without a step, so that the steps after a spin don't wait for it.
    void openPage(const Ref<Node>& page, int z = SlotsWidgetZIndex::PushWidget);
    // Counts a page that is placed on the screen already as one opened by openPage().
    void addOpenPage(const Ref<Node>& page);
    // Whether a page opened by openPage() or by the host covers the machine.
    bool isBehindPage() const;
    // Adds the top and the bottom bar, which `SlotsControl` creates.
    void addBars(const Ref<TopBar>& top, const Ref<BottomBar>& bottom);
    void loadPlayerPanel();

    // ---- list of online players, which no room shows by default ----
    void loadOnlinePanel();
    void addShowOnlineUserFlow();
    // Requests the list of online players now, and again every minute.
    void requestOnlinePlayersList();

    SlotsWorkflow workflow;
    std::unique_ptr<SlotsControl> control;

    // Parts of the machine screen. They are created once; pages and effects move them.
    Ref<AnimatedPicture> bg;
    Ref<AnimatedPicture> tournamentBackground;  // only in tournaments; replaces bg
    Ref<Panel> tableLayer;                      // the reels, their frame, and games shown in their place
    Ref<AnimatedPicture> tableFg;
    Ref<Sprite> tableBg, tableLineBg;  // empty if the machine has no such picture
    Ref<Panel> featureEffectLayer;
    Ref<SlotsLineContainer> lineView;
    Ref<SlotsSpinItemsWidget> spinItemsView;
    Ref<SlotsLineBoxes> lineBoxes;
    Ref<TopBar> topBar;
    Ref<BottomBar> bottomBar;
    Ref<PlayerPanel> playerView;        // seats, or the ranking of a tournament; null in themed worlds
    Ref<SlotsOwnPlayerView> ownPlayer;  // in one of the bars; null in themed worlds
    Ref<SlotsJackpotTicker> jackpotWinnerWidget;
    Ref<SlotsRoomJackpotSprite> jackpotNode;  // null in tournaments and without room jackpots
    const std::unique_ptr<SlotsGambleTable> gamble;
    const std::unique_ptr<SlotsPlayerPopups> popups;

  protected:
    // ---- hooks of machine types: the screen ----
    void loadUI() override;
    virtual void loadBg();
    virtual void loadTable();
    virtual void loadLineBox();
    virtual void loadGambleGameBtn();
    virtual void loadControl();
    virtual Ref<PlayerPanel> createPlayerPanel();
    virtual Ref<SlotsSpinItemsWidget> createSpinItemsView();
    virtual Ref<SlotsLineContainer> createLineContainer();
    virtual Ref<SlotsRoomJackpotSprite> createJackpotNode();

    // ---- what follows a spin ----
    virtual void addFlows();
    virtual void addWinLinesFlow();
    // Stops the win effects of symbols. The part of stopAllWinEffect() that machine types extend.
    virtual void stopItemWinEffect();
    virtual void addChipsUppingFlow();
    virtual void addFiveKindFlow();
    virtual void addWinFireFlow();
    virtual void addMegaWinFlow();
    virtual void addBigWinFlow();
    virtual void addScatterFlow();
    virtual void addScatterElementFlow();
    void addScatterEffectFlow();
    virtual void addFreespinStartFlow();
    virtual void addStartPageFlow();
    Ref<SlotsFlowPushEffectItem> pushStartPage();
    virtual void addAutoSpinFlow();
    // Queues the next free or automatic spin behind the steps that present the last one.
    void addAutoFreespinFlow();
    bool isShowWinEffect = false;  // the win of this spin appears as a number that flies into the bottom bar
    virtual void startFreeSpinSeries();
    // Creates the machine's own celebration of won free spins, or returns null if it has none.
    virtual Ref<PushedWidget> createScatterEffectWidget();

    // ---- hooks of machine types: the room ----
    // Hides elements that the entry animation brings in.
    virtual void prepareToEnterRoom() {}
    virtual void addShowAutoSpinFlow();

  private:
    void loadJackpotWinnerWidget();

    void addEnterRoomAnimationFlow();
    void addPendingFeatures();
    void addBonusFlow();
    void addBonusElementFlow();
    void addBonusGameFlow();
    void addCheckFreeSpinFlow();
    void addRefreshButtonFlow();
    void addIdleFlow();
    void addFreeSpinEndFlow();
    void addStopAllWinEffectFlow();
    void addShowVideoBonusEffectFlow();
    void addShowVideoBonusTipsFlow();

    void endFreeSpinSeries();

    std::string machineName_;
    std::shared_ptr<SlotsBaseFeatureEffect> featureEffect_;  // null if the machine has none
    Point tablePosition_ = screenSize().center();
    std::vector<Ref<Panel>> layersOverTable_;
    std::vector<Weak<Node>> pages_;
    bool isJoinRoomSucceed_ = false;
    bool isSpinning_ = false;
    ScopedSpriteSheet textSheet_;  // in the player's language
    ScopedSpriteSheet commonSheet_;
    ScopedSpriteSheet machineSheet_;  // overrides sprite frames of commonSheet_
    ScopedSpriteSheet tournamentSheet_;
};

struct GameViews : Registry<GameViews, Ref<SlotsBaseGameView>()> {};

}  // namespace slots
