/*
 * Builds the machine screen in layers and drives the queue of steps that follow a spin. init()
 * loads the sprite sheets, and loadUI() then creates the parts in a fixed order, from the
 * background to the jackpot ticker. Seats, bars and the list of online players have methods of
 * their own that loadUI() does not call. The reels' geometry follows from the machine's config and
 * the screen size: tableScale() sizes the table, the pay lines and the layers over them, and
 * moveTable() shifts them together while the background is fitted to the reels' new right edge.
 */
#include "Slots/App/View/Base/SlotsBaseGameView.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsFarmPlayerPanel.h"
#include "Slots/App/View/Base/SlotsHostListener.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsScreenLog.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Public/SlotsOnlinePlayersPanel.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"
#include "engine/base/Log.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsBaseGameView>("SlotsBaseGameView");

constexpr const char* COMMON_SHEET = "Slots/SlotsCommon/SlotsCommon.plist";
constexpr const char* TOURNAMENT_SHEET = "Slots/tournament/SlotsTournament.plist";
// Kept free on either side of the reels. It is not scaled with the table.
constexpr float FRAME_WIDTH = 38;
// Least space to the left of the reels' frame.
constexpr float MIN_SEAT_WIDTH = 52;
// Space beside the reels for the background's animated character, if all seats are on the other side.
constexpr float MIN_FIGURE_WIDTH = 100;
constexpr Point TABLE_FRAME{2, 35};      // of the reels' frame, from the screen's centre
constexpr Point TABLE_SEPARATOR{0, 40};  // of the lines between the reels, from the screen's centre
constexpr float TICKER_OFFSET_Y = 185;
constexpr int LINES_Z = 1;
constexpr float BAR_HEIGHT = 100;          // of the bottom bar, at BAR_DESIGN_WIDTH
constexpr float BAR_DESIGN_WIDTH = 1136;   // on other screens, the bottom bar is scaled to their width
constexpr int MAX_ROWS_OF_WIDE_REELS = 3;  // with more rows, the reels are narrow

// Returns the background's file: one picture for the whole screen, or for one of its edges.
std::string backgroundPicture() {
    // The edge picture wins if the machine has one.
    const std::string edge = machineResource("Slots_background_edge.png");
    return Engine::get().files().exists(edge) ? edge : machineResource("Slots_bg1.png");
}

// The anchor in the middle makes a layer scale around the screen's centre, so that layers of equal
// scale stay aligned.
Ref<Panel> screenLayer() {
    const auto layer = create<Panel>(screenSize());
    layer->setAnchor(0.5F, 0.5F);
    layer->setPosition(screenSize().center());
    return layer;
}

}  // namespace

// The three helpers receive a screen that is still under construction and has no children yet, so
// their constructors can keep the reference but not use the parts.
SlotsBaseGameView::SlotsBaseGameView()
    : workflow(*this),
      gamble(std::make_unique<SlotsGambleTable>(*this)),
      popups(std::make_unique<SlotsPlayerPopups>(*this)) {}

// Defined here because destroying the unique_ptr members needs their complete types.
SlotsBaseGameView::~SlotsBaseGameView() = default;

void SlotsBaseGameView::init() {
    SlotsScreenLog::created(*this);
    printAppStateFunctionCallLog("+ SlotsBaseGameView:ctor");
    machineName_ = app().stateManager->roomName();
    // shared_from_this() needs an existing owner, so this cannot move to the constructor.
    GameUtil::setPageName(shared_from_this(), "SlotsBaseGameView_" + machineName_);
    GameUtil::buglyPutUserData("machine", machineName_);
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());

    const std::string texts = machineResource(localizedPath() + "slot_text.plist");
    // Not every machine has a sheet of translated texts, so textSheet_ may stay empty.
    if (Engine::get().files().exists(texts)) textSheet_ = ScopedSpriteSheet(texts);
    commonSheet_ = ScopedSpriteSheet(COMMON_SHEET);
    machineSheet_ = ScopedSpriteSheet(resources().getMainPlist(machineName_));
    if (isTournament()) tournamentSheet_ = ScopedSpriteSheet(TOURNAMENT_SHEET);
    // Set before BaseGameView::init(), so that whatever runs from there on can reach the screen
    // through the state manager.
    app().stateManager->gameView = weak(this);

    BaseGameView::init();
    add(create<SlotsHostListener>(*this));
}

void SlotsBaseGameView::loadUI() {
    BaseGameView::loadUI();
    // Must come before loadTable(), which puts the reels on tableLayer and may move tableLineBg
    // into their window.
    loadBg();
    loadTable();
    loadLineBox();
    loadControl();
    loadGambleGameBtn();
    loadJackpotWinnerWidget();
}

void SlotsBaseGameView::loadJackpotWinnerWidget() {
    // Passed as a function, so that the ticker can ask at any later time whether free spins are
    // running.
    const auto mayAnnounce = [this] { return !isFreeSpin() && !isTournament(); };
    jackpotWinnerWidget =
        add(create<SlotsJackpotTicker>(TICKER_OFFSET_Y, mayAnnounce), SlotsWidgetZIndex::PushWidget - 1);
    jackpotWinnerWidget->setVisible(false);  // until the entry animation is over
}

void SlotsBaseGameView::loadGambleGameBtn() {
    gamble->loadButton();
}

// ---- layers ----------------------------------------------------------------------------------------------

void SlotsBaseGameView::loadBg() {
    const Point center = screenSize().center();
    const auto optionalPicture = [this](const char* file, Point place, int z) {
        // The sprite is created in any case, so the member that receives it is not null, whatever
        // loadPicture() finds.
        const auto picture = tableLayer->add(create<Sprite>(), z);
        loadPicture(picture, file);
        picture->setPosition(place);
        return picture;
    };
    bg = add(create<AnimatedPicture>(backgroundPicture()), SlotsWidgetZIndex::Background);
    bg->setPosition(center);
    // reelsRightX() needs just the config and the screen size, so it works before the reels exist.
    bg->fitBesideReels(reelsRightX());

    tableLayer = add(screenLayer(), SlotsWidgetZIndex::TableBg);
    // Lets a fade of the layer reach the pictures and reels on it.
    tableLayer->setCascadeOpacity(true);
    tableBg =
        optionalPicture("Slots_background1.png", center + config().tableBgPos, SlotsWidgetZIndex::TableBg);
    tableFg = tableLayer->add(create<AnimatedPicture>(machineResource("Slots_bg2.png")),
                              SlotsWidgetZIndex::TableFg);
    tableFg->setPosition(center + TABLE_FRAME + config().tableFgPos);
    tableLineBg = optionalPicture("Slots_bg2_2.png", center + TABLE_SEPARATOR + config().itemLinePos,
                                  SlotsWidgetZIndex::TableLineBg);

    featureEffectLayer = add(screenLayer(), SlotsWidgetZIndex::FeatureEffect);
    // Created after the pictures and featureEffectLayer, which the effect reaches through this
    // view.
    featureEffect_ = SlotsGameFactory::createFeatureEffect(*this);
    if (!isTournament() && !config().room.jackpots.figures.empty())
        jackpotNode = add(createJackpotNode(), SlotsWidgetZIndex::Players - 5);
}

void SlotsBaseGameView::loadTable() {
    // The pay lines hang on the screen itself, not on tableLayer. Therefore they need their own
    // scale below and their own shift in moveTable().
    lineView = add(createLineContainer(), SlotsWidgetZIndex::LineView);
    spinItemsView = tableLayer->add(createSpinItemsView(), SlotsWidgetZIndex::SpinItems);
    for (const Ref<Node>& layer : {Ref<Node>(tableLayer), Ref<Node>(lineView)}) layer->setScale(tableScale());
    const auto& lines = config().linesInWindow;
    if (!lines) return;
    // In the window, the separator lies among the symbols and takes its place and scale from
    // linesInWindow. On other machines it stays on tableLayer.
    spinItemsView->itemPanel->add(tableLineBg, LINES_Z)->setPosition(lines->position);
    tableLineBg->setScale(lines->scale);
}

// Returns a scale that keeps the lowest row of symbols above the bottom bar, which is higher on wide screens,
// and leaves room beside five broad reels on narrow ones.
float SlotsBaseGameView::tableScale() const {
    const SlotsMachineConfig& machine = config();
    const auto [width, height] = screenSize();
    // Half the height minus the scaled bar: on a screen of 1136 x 640, 320 - 100 = 220.
    const float centerToBar = height / 2 - BAR_HEIGHT * width / BAR_DESIGN_WIDTH;
    // At most 1, since the divisor is never below centerToBar. With 220 above the bar and reels
    // that reach 250 below the centre, the scale is 220 / 250 = 0.88. With 200 it is 1.
    const float scaleAboveBar = centerToBar / std::max(centerToBar, -machine.spinItemPosition.y);
    // Narrow reels leave enough room at the sides, so the height alone limits them.
    if (machine.tableRowCount > MAX_ROWS_OF_WIDE_REELS) return scaleAboveBar;
    const float half = width / 2 - FRAME_WIDTH;
    // spinItemPosition counts from the screen's centre, so the reels' left edge has a negative x,
    // and left and right are distances from the centre.
    const float left = -machine.spinItemPosition.x;
    const float right = machine.columnPitch() * static_cast<float>(machine.tableColumnCount) - left;
    // On a screen 960 wide, half is 480 - 38 = 442. Reels that reach 400 to the left then get (442
    // - 52) / 400 = 0.975.
    const float scaleBesideSeats = (half - MIN_SEAT_WIDTH) / left;
    // The value 1 sets no limit of its own, as scaleAboveBar does not exceed it.
    const float scaleBesideFigure = machine.seatsInColumn ? (half - MIN_FIGURE_WIDTH) / right : 1;
    return std::min({scaleAboveBar, scaleBesideSeats, scaleBesideFigure});
}

float SlotsBaseGameView::reelsLeftX() const {
    // Counts from the screen's centre. With x = -400 and a scale of 0.9, the result is -360 - 38 =
    // -398.
    return config().spinItemPosition.x * tableScale() - FRAME_WIDTH;
}

float SlotsBaseGameView::reelsRightX() const {
    const float reels = config().columnPitch() * static_cast<float>(config().tableColumnCount);
    // Five columns with a pitch of 160 that start at -400 end at 400, which gives 360 + 38 = 398
    // at a scale of 0.9.
    return (config().spinItemPosition.x + reels) * tableScale() + FRAME_WIDTH;
}

Ref<Panel> SlotsBaseGameView::addLayerOverTable(int z) {
    const auto layer = add(screenLayer(), z);
    layer->setScale(tableScale());
    // Remembered so that moveTable() and showLayersOverTable() include the layer.
    layersOverTable_.push_back(layer);
    return layer;
}

void SlotsBaseGameView::showLayersOverTable(bool isShown) {
    for (const auto& layer : layersOverTable_) layer->setVisible(isShown);
}

Ref<SlotsSpinItemsWidget> SlotsBaseGameView::createSpinItemsView() {
    return create<SlotsSpinItemsWidget>(*this);
}

Ref<SlotsLineContainer> SlotsBaseGameView::createLineContainer() {
    return create<SlotsLineContainer>(*this);
}

Ref<SlotsRoomJackpotSprite> SlotsBaseGameView::createJackpotNode() {
    return create<SlotsRoomJackpotSprite>(*this);
}

void SlotsBaseGameView::showTournamentBackground(const std::string& picture) {
    bg->setVisible(false);
    // No skeleton has this suffix, so the character beside the reels disappears. The tournament's ranking
    // takes its place.
    bg->setSkeletonSuffix("_arena");
    tournamentBackground = add(create<AnimatedPicture>(picture), SlotsWidgetZIndex::Background);
    tournamentBackground->setPosition(screenSize().center());
}

void SlotsBaseGameView::showMachineBackground(bool isShown) {
    // Without a tournament background, bg is the sole background and must not be hidden.
    if (!tournamentBackground) return;
    tournamentBackground->setVisible(!isShown);
    bg->setVisible(isShown);
}

Node& SlotsBaseGameView::visibleBackground() const {
    // Needs bg from loadBg() as the fallback.
    return tournamentBackground && tournamentBackground->visible() ? *tournamentBackground : *bg;
}

void SlotsBaseGameView::moveTable(Point offset) {
    // Takes an offset from the resting position, not from the current one, so repeated calls do
    // not add up. Needs lineView, and so loadTable(), first.
    tablePosition_ = screenSize().center() + offset;
    tableLayer->setPosition(tablePosition_);
    for (const auto& layer : layersOverTable_) layer->setPosition(tablePosition_);
    bg->fitBesideReels(reelsRightX() + offset.x);
    // Divides the offset by the scale, because lineView's content is scaled: at 0.9, a shift of 90
    // becomes 100 inside, which is 90 on the screen again.
    lineView->basePosition =
        screenSize().center() + config().lineLayerPosition + offset * (1 / lineView->scaleX());
}

// ---- parts of the screen ---------------------------------------------------------------------------------

void SlotsBaseGameView::loadLineBox() {
    lineBoxes = add(create<SlotsLineBoxes>(), SlotsWidgetZIndex::LineBox);
}

void SlotsBaseGameView::loadControl() {
    // Stored before init() runs, so that code called from there finds control already set.
    control = SlotsGameFactory::createControl(*this);
    control->init();
}

void SlotsBaseGameView::loadPlayerPanel() {
    const Ref<PlayerPanel> panel =
        isTournament() ? create<SlotsPlayerInTournamentPanel>() : createPlayerPanel();
    playerView = add(panel, SlotsWidgetZIndex::Players);
    // Places the seats further left on machines that move the reels aside. moveInPlayerView() moves the seats
    // in.
    if (config().tableMovePos.x != 0 && !isTournament()) playerView->setX(playerView->position().x - 150);
}

Ref<PlayerPanel> SlotsBaseGameView::createPlayerPanel() {
    if (config().seatsInColumn) return create<SlotsFarmPlayerPanel>(*this);
    return create<SlotsPlayerPanel>(*this);
}

void SlotsBaseGameView::setPlayerPanelVisibleWithChildren(bool isVisible) {
    // The seats are loaded separately, so there may be none yet.
    if (playerView) playerView->setVisibleWithChildren(isVisible);
}

void SlotsBaseGameView::openPage(const Ref<Node>& page, int z) {
    // Set before add(), so that the page already has the setting when it joins the screen.
    page->setWaitsForPictures(true);
    add(page, z);
    addOpenPage(page);
}

void SlotsBaseGameView::addOpenPage(const Ref<Node>& page) {
    // Drops pages that no longer exist, so that the list does not grow with each page opened. The
    // weak references keep no closed page alive.
    std::erase_if(pages_, [](const auto& each) { return each.expired(); });
    pages_.push_back(page);
}

bool SlotsBaseGameView::isBehindPage() const {
    // A widget of the host app covers the machine just as a page of its own does.
    return host::ModalViewManager::sharedInstance().topWidget() ||
           std::ranges::any_of(pages_, [](const auto& page) {
               const auto open = page.lock();
               // Something may still hold a page that has left the screen, so a live reference
               // alone does not mean that it is open.
               return open && !open->wasRemoved();
           });
}

void SlotsBaseGameView::loadOnlinePanel() {
    const auto panel = add(create<SlotsOnlinePlayersPanel>(), SlotsWidgetZIndex::Players);
    panel->setPosition(panel->size().width / 2, screenSize().height / 2);
}

void SlotsBaseGameView::addShowOnlineUserFlow() {
    // The requests start when the queue reaches this step, not when it is added.
    workflow.addHandlerFlow({.name = "OnlineUser", .sort = SlotsWorkflowSort::OnlineUser},
                            [this] { requestOnlinePlayersList(); });
}

void SlotsBaseGameView::requestOnlinePlayersList() {
    constexpr int EXTRA_PLAYERS = 2;  // requested in addition, in case the list includes the player
    // Asks at once and then every 60 seconds. The action belongs to the screen, so stopActions()
    // in onExit() ends it.
    run(act::forever(act::sequence({act::call([] {
                                        SlotsCommand().requestOnlineUserList(SLOTS_ONLINE_USERS_SHOW_COUNT +
                                                                             EXTRA_PLAYERS);
                                    }),
                                    act::delay(60)})));
}

void SlotsBaseGameView::addBars(const Ref<TopBar>& top, const Ref<BottomBar>& bottom) {
    topBar = add(top, SlotsWidgetZIndex::TopBar);
    bottomBar = add(bottom, SlotsWidgetZIndex::BottomBar);
    topBar->scheduleUpdate();
    bottomBar->scheduleUpdate();
}

// ---- entry, exit and update ------------------------------------------------------------------------------

void SlotsBaseGameView::onEnter() {
    printAppStateFunctionCallLog("+ SlotsBaseGameView:onEnter");
    BaseGameView::onEnter();
    scheduleUpdate();
    resources().playBgm("SlotsAudio_background");
    // Comes after the base class has entered. onExit() keeps the reverse order, so control leaves
    // before the base class does.
    control->onEnter();
    SlotsScreenLog::entered(*this);
}

void SlotsBaseGameView::onExit() {
    SlotsScreenLog::left(*this);
    printAppStateFunctionCallLog("- SlotsBaseGameView:onExit");
    // Ends repeating actions such as the request for online players.
    stopActions();
    featureEffectLayer->removeChildren();
    control->onExit();
    BaseGameView::onExit();
}

void SlotsBaseGameView::onCleanup() {
    printAppStateFunctionCallLog("- SlotsBaseGameView:onCleanup");
    BaseGameView::onCleanup();
}

// Runs once onEnter() has scheduled it. The time that passes during a spin is not made up for
// later, so waiting steps go on from where they stopped.
void SlotsBaseGameView::update(double dt) {
    // Pauses the steps that follow a spin while the reels turn.
    if (!isSpinning_) workflow.update(dt);
}

}  // namespace slots
