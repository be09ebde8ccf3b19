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
class SlotsPlayerPopups;
class SlotsRoomJackpotSprite;
class SlotsSpinItemsWidget;
class TopBar;
struct JoinRoomSucceedMessage;
struct RoomState;

// The machine screen that every machine type derives from: its layers, a spin and the order of what follows
// it, free spins. Machine types override hooks; an override calls the base first unless it replaces the step.
//
// What stands on the screen has classes of its own: reels, lines, bars, seats, the double-up game. They
// reach each other through this one.
//
// The class is written in four files: SlotsBaseGameView.cpp builds the screen and runs its frame,
// SlotsBaseGameViewSpin.cpp a spin, SlotsBaseGameViewFlows.cpp plans what follows it,
// SlotsBaseGameViewModes.cpp has the entry into the room, free spins, bonus and double-up games.
class SlotsBaseGameView : public BaseGameView {
  public:
    SlotsBaseGameView();
    ~SlotsBaseGameView() override;
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onCleanup() override;
    void update(double dt) override;

    // ---- what is being played ----
    bool isTournament() const;
    bool isSpinning() const { return isSpinning_; }
    // A series of free spins runs: from its start page until its last spin has been counted.
    bool isFreeSpin() const;
    // What is won now is paid out at the end of the free spins, as one sum; never in tournaments.
    bool isWinPaidWithFreeSpins() const;
    // True when no spin runs and no blocking step is queued.
    bool checkCanPlay() const { return !isSpinning_ && workflow.checkCanPlay(); }
    // Whether the spin button offers a spin. Unlike checkCanPlay(), this doesn't change for the moment that a
    // small win blocks, so the button doesn't flicker.
    bool offersSpin() const { return !isSpinning_ && workflow.canPlaySoon(); }
    // The play for chips rests: nothing is presented, and no free spins or pages wait for the player.
    bool isIdle();

    // ---- one spin ----
    virtual void startSpin();
    // The player stops the reels.
    void stopSpin();
    void stopAutoSpin();
    // The state manager has stored a result.
    virtual void receiveResult();
    void setSpinButtonCanStop();
    // The reels stand.
    virtual void spinCompleted(bool isTimeout = false);
    // The race is over: nothing of the machine moves any more, and no late answer wakes it.
    virtual void endPlay();
    // Ends the show of the last win: lines, frames, shadow, and what the symbols play. Each spin begins with
    // it, and so does whatever takes the reels' place. lineView->hideLine() leaves the symbols as they are.
    void stopAllWinEffect();
    // The stake has changed: the bar shows it, jackpots and collect maps look at it.
    virtual void onBetChanged();
    // The player turns high stakes on or off.
    void showHighRoller(bool isOn);
    // Of the room's jackpot and the collected map.
    void addJackpotWinFlow(Chips showWin);
    void addCollectBonusWinFlow(Chips showWin);
    // The win flies out of the large animation of the symbols that have won it.
    void showWinNumberFly();

    // ---- room entry, called by the control ----
    virtual void onJoinRoomSucceed(const JoinRoomSucceedMessage& message);
    virtual void initRoomInfo() {}
    virtual void onSlotsRoomJoindSucceed(const RoomState& room);
    // Calls the step's endFlow() once, when the skin's entry animation is over.
    virtual void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step);
    void moveInPlayerView();
    virtual void showAutoSpinTip();

    // The player's own picture, on whichever bar it is.
    Ref<Node> ownHeadIcon() const;

    // ---- free spins ----
    // The screen puts on their look, as the start page closes or, where there is none, with the series.
    void freeSpinStart();
    // Begins the series, or ends it, as free spins are left.
    virtual void checkFreespin();
    // The last page has closed.
    virtual void freeSpinCompleted();
    virtual void changeFreeSpinBg(bool isFreeSpin);
    virtual std::string freeSpinMusic() const;
    // Their music begins with them: what has won them is celebrated in silence, but for what its pages play.
    void muteMusicUntilFreeSpins();

    // ---- bonus game and double-up game ----
    void onBonusChooseCompleted();
    virtual void onBonusGameCompleted();
    // The player asks for the double-up game; it is on the table; he has left it.
    void onGambleGame();
    virtual void showGambleGame();
    virtual void onLeaveGambleGame();

    // ---- the screen ----
    // Whatever the machine does to its own scenery is not seen there.
    void showTournamentBackground(const std::string& picture);
    // In a tournament the machine's own scenery takes the arena's place for free spins that change it.
    void showMachineBackground(bool isShown);
    // The one that is seen: the machine's own, or the arena in which it is raced on.
    Node& visibleBackground() const;
    // Moves the table and its lines, as an offset from the middle of the screen.
    void moveTable(Point offset);
    // Where its middle rests, whatever shakes it.
    Point tablePosition() const { return tablePosition_; }
    // A layer before the table, on which points lie as they do there and move with it.
    Ref<Panel> addLayerOverTable(int z);
    void showLayersOverTable(bool isShown);
    // Where their frame begins and ends, from the middle of the screen.
    float reelsLeftX() const;
    float reelsRightX() const;
    // The table is smaller where the screen has no room for it.
    float tableScale() const;
    void setPlayerPanelVisibleWithChildren(bool isVisible);
    // Puts a page over the machine that no step waits for.
    void openPage(const Ref<Node>& page, int z = SlotsWidgetZIndex::PushWidget);
    // Such a page is open, or one of the host's: what opens by itself waits for its end.
    bool isBehindPage() const;
    // The control makes the bars of its kind of play.
    void addBars(const Ref<TopBar>& top, const Ref<BottomBar>& bottom);
    void loadPlayerPanel();

    // ---- players who are online, whatever they play: a list that no room shows by itself ----
    void loadOnlinePanel();
    void addShowOnlineUserFlow();
    // Now, and again each minute for as long as the screen stands.
    void requestOnlinePlayersList();

    SlotsWorkflow workflow;
    std::unique_ptr<SlotsControl> control;

    // Made once while the screen is built; pages and effects move them.
    Ref<AnimatedPicture> bg;
    Ref<AnimatedPicture> tournamentBackground;  // only in tournaments, in place of the machine's own scenery
    Ref<Panel> tableLayer;                      // holds table pictures, reels and the games inside the table
    Ref<AnimatedPicture> tableFg;
    Ref<Sprite> tableBg, tableLineBg;  // only where the skin has them
    Ref<Panel> featureEffectLayer;
    Ref<SlotsLineContainer> lineView;
    Ref<SlotsSpinItemsWidget> spinItemsView;
    Ref<SlotsLineBoxes> lineBoxes;
    Ref<TopBar> topBar;
    Ref<BottomBar> bottomBar;
    Ref<PlayerPanel> playerView;  // the seats; nothing in the theme edition
    Ref<SlotsJackpotTicker> jackpotWinnerWidget;
    Ref<SlotsRoomJackpotSprite> jackpotNode;  // made in loadBg() by rooms with a jackpot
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

    // ---- hooks of machine types: what follows a spin ----
    virtual void addFlows();
    virtual void addWinLinesFlow();
    // The part of stopAllWinEffect() that machines add to.
    virtual void stopItemWinEffect();
    virtual void addChipsUppingFlow();
    virtual void addFiveKindFlow();
    virtual void addWinFireFlow();
    virtual void addMegaWinFlow();
    virtual void addBigWinFlow();
    virtual void addScatterFlow();
    virtual void addScatterElementFlow();
    virtual void addScatterEffectFlow();
    virtual void addFreespinStartFlow();
    virtual void addStartPageFlow();
    Ref<SlotsFlowPushEffectItem> pushStartPage();
    virtual void addAutoSpinFlow();
    // Sees to the next spin once all that is queued before it is over.
    void addAutoFreespinFlow();
    bool isShowWinEffect = false;  // the win of this spin flies into the bar as a number
    // Free spins begin to run; the first one is queued.
    virtual void startFreeSpinSeries();
    // A machine's own celebration of won free spins.
    virtual Ref<PushedWidget> createScatterEffectWidget();

    // ---- hooks of machine types: the room ----
    // Moves away what the entry animation brings in.
    virtual void prepareToEnterRoom() {}
    virtual void addShowAutoSpinFlow();

  private:
    void loadJackpotWinnerWidget();

    void addEnterRoomAnimationFlow();
    void addPendingFeatures();
    void addBonusFlow();
    void addBonusElementFlow();
    void addBonusGameFlow();
    void addCheckfreespinFlow();
    void addRefreshButtonFlow();
    void addIdleFlow();
    void addFreeSpinEndFlow();
    void addStopAllWinEffectFlow();
    void addShowVideoBonusEffectFlow();
    void addShowVideoBonusTipsFlow();

    void endFreeSpinSeries();

    std::string machineName_;
    std::shared_ptr<SlotsBaseFeatureEffect> featureEffect_;  // only where the skin has one
    Point tablePosition_ = screenSize().center();
    std::vector<Ref<Panel>> layersOverTable_;
    std::vector<Weak<Node>> pages_;
    bool isJoinRoomSucceed_ = false;
    bool isSpinning_ = false;
    ScopedSpriteSheet textSheet_;  // in the player's language
    ScopedSpriteSheet commonSheet_;
    ScopedSpriteSheet machineSheet_;  // hides frames of the same name in the common one
    ScopedSpriteSheet tournamentSheet_;
};

struct GameViews : Registry<GameViews, Ref<SlotsBaseGameView>()> {};

}  // namespace slots
