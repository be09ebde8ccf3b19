#include "Slots/App/View/Base/SlotsBaseGameView.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsNormalControl.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Public/SlotsPlayerPanel.h"
#include "Slots/App/View/Public/TournamentWidgets.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsBaseGameView>("SlotsBaseGameView");

constexpr const char* COMMON_SHEET = "Slots/SlotsCommon/SlotsCommon.plist";
constexpr const char* TOURNAMENT_SHEET = "Slots/tournament/SlotsTournament.plist";
constexpr Point TABLE_FRAME{2, 35};      // from the screen centre
constexpr Point TABLE_SEPARATOR{0, 40};  // from the screen centre
constexpr float LINE_BOX_HIDDEN = 62;    // beyond the screen's edge
constexpr float LINE_BOX_SPEED = 200;    // points a second

Ref<Panel> screenLayer() {
    const auto layer = create<Panel>(screenSize());
    layer->setAnchor(0.5F, 0.5F);
    layer->setPosition(screenSize().center());
    return layer;
}

}  // namespace

SlotsBaseGameView::SlotsBaseGameView() : workflow(*this) {}

SlotsBaseGameView::~SlotsBaseGameView() = default;

void SlotsBaseGameView::init() {
    printAppStateFunctionCallLog("+ SlotsBaseGameView:ctor");
    machineName_ = app().stateManager->roomName;
    isTournament = gameData().isTournament;
    tableMovePos = config().tableMovePos;
    GameUtil::setPageName(shared_from_this(), "SlotsBaseGameView_" + machineName_);
    GameUtil::buglyPutUserData("machine", machineName_);
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());

    Pictures& pictures = Engine::get().pictures();
    pictures.addSheet(COMMON_SHEET);
    pictures.addSheet(resources().getMainPlist(machineName_));
    if (isTournament) pictures.addSheet(TOURNAMENT_SHEET);
    app().stateManager->gameView = weak(this);

    BaseGameView::init();
    listenToHost();
    host::SoundManager::sharedInstance().pauseMusicBackground();  // the machine's own starts with the view
}

void SlotsBaseGameView::loadUI() {
    BaseGameView::loadUI();
    loadBg();
    loadTable();
    loadLineBox();
    loadControl();
    loadGambleGameBtn();
    loadJackpotWinnerWidget();
}

std::string SlotsBaseGameView::machinePicture(const std::string& file) const {
    return "Slots/" + machineName_ + "/resources/" + file;
}

// ---- layers ----------------------------------------------------------------------------------------------

void SlotsBaseGameView::loadBg() {
    const Point center = screenSize().center();
    const auto optionalPicture = [&](const char* file, Point place, int z) -> Ref<Sprite> {
        if (!Engine::get().files().exists(machinePicture(file))) return nullptr;
        const auto picture = tableLayer->add(create<Sprite>(machinePicture(file)), z);
        picture->setPosition(place);
        return picture;
    };
    const bool isPhoto = machineName_ == SLOTS_TOURNAMENT_MODULE_NAME || machineName_ == "slotCowboy";
    bg = add(create<Sprite>(machinePicture(isPhoto ? "Slots_bg1.jpg" : "Slots_bg1.png")),
             SlotsWidgetZIndex::Background);
    bg->setPosition(center);

    tableLayer = add(screenLayer(), SlotsWidgetZIndex::TableBg);
    tableLayer->setCascadeOpacity(true);
    tableBg =
        optionalPicture("Slots_background1.png", center + config().tableBgPos, SlotsWidgetZIndex::TableBg);
    tableFg = tableLayer->add(create<Sprite>(machinePicture("Slots_bg2.png")), SlotsWidgetZIndex::TableFg);
    tableFg->setPosition(center + TABLE_FRAME + config().tableFgPos);
    tableLineBg = optionalPicture("Slots_bg2_2.png", center + TABLE_SEPARATOR + config().itemLinePos,
                                  SlotsWidgetZIndex::TableLineBg);

    featureEffectLayer = add(screenLayer(), SlotsWidgetZIndex::FeatureEffect);
    featureEffect = SlotsGameFactory::createFeatureEffect(machineName_, *this);
}

void SlotsBaseGameView::loadTable() {
    lineView = add(createLineContainer(), SlotsWidgetZIndex::LineView);
    spinItemsView = tableLayer->add(createSpinItemsView(), SlotsWidgetZIndex::SpinItems);
}

Ref<SlotsSpinItemsWidget> SlotsBaseGameView::createSpinItemsView() {
    return create<SlotsSpinItemsWidget>(*this);
}

Ref<SlotsLineContainer> SlotsBaseGameView::createLineContainer() {
    return create<SlotsLineContainer>(*this);
}

void SlotsBaseGameView::placeTable(Point offset) {
    tableLayer->setPosition(screenSize().center() + offset);
    lineView->basePosition = screenSize().center() + config().lineLayerPosition + offset;
}

// ---- line boxes ------------------------------------------------------------------------------------------

void SlotsBaseGameView::loadLineBox() {
    if (!Engine::get().pictures().hasFrame("Slots_line.png")) return;
    const auto makeBox = [this] {
        const auto box = add(create<Sprite>("Slots_line.png"), SlotsWidgetZIndex::LineBox);
        const auto number = box->add(create<Label>("25", GLOBAL_FONT_NAME_IOS(), 36.0F));
        number->setPosition(box->size().center() + Point{0, 12} + config().lineBoxPos);
        number->setColor(config().lineBoxColor);
        lineBoxNumbers_.push_back(number);
        return box;
    };
    const float y = screenSize().height / 2 + 40;
    lineBoxLeft_ = makeBox();
    lineBoxLeft_->setPosition(-lineBoxLeft_->size().width / 2, y);
    lineBoxLeft_->setVisible(false);
    lineBoxRight_ = makeBox();
    lineBoxRight_->setPosition(screenSize().width + lineBoxLeft_->size().width / 2, y);
}

void SlotsBaseGameView::setLineBoxNumber(int lines) {
    for (const auto& number : lineBoxNumbers_) number->setText(std::to_string(lines));
}

// The boxes slide in while the player changes the line count; the right one mirrors the left one.
void SlotsBaseGameView::moveLineBox(double dt) {
    if (!lineBoxLeft_) return;
    const float shown = (screenSize().width - DESIGN_RESOLUTION_WIDTH) / 4 + 54;
    const float way = LINE_BOX_SPEED * static_cast<float>(dt);
    const float x = lineBoxLeft_->position().x;
    lineBoxLeft_->setX(isShowLineBox ? std::min(x + way, std::max(x, shown))
                                     : std::max(x - way, std::min(x, -LINE_BOX_HIDDEN)));
    lineBoxRight_->setX(screenSize().width - lineBoxLeft_->position().x);
}

// ---- control, seats, double-up button --------------------------------------------------------------------

void SlotsBaseGameView::loadControl() {
    control = SlotsGameFactory::createControl(*this);
    control->init();
}

void SlotsBaseGameView::loadPlayerPanel() {
    const auto panel = isTournament ? createTournamentWidget<TournamentPlayerPanels, TournamentPlayerPanel>(
                                          "SlotsPlayerInTournamentPanel")
                                    : createPlayerPanel();
    playerView = add(panel, SlotsWidgetZIndex::Players);
    // An offset table leaves no room until the entry animation is over.
    if (tableMovePos.x != 0 && !isTournament) playerView->setX(playerView->position().x - 150);
}

Ref<PlayerPanel> SlotsBaseGameView::createPlayerPanel() {
    return create<SlotsPlayerPanel>(*this);
}

void SlotsBaseGameView::setPlayerPanelVisibleWithChildren(bool isVisible) {
    if (playerView) playerView->setVisibleWithChildren(isVisible);
}

void SlotsBaseGameView::loadGambleGameBtn() {
    gambleGameBtn = add(create<Button>("Slots_btn_gamble.png", "Slots_btn_gamble_on.png"),
                        SlotsWidgetZIndex::GambleGameBtn);
    // In the top bar's gap between level and settings: what lies below belongs to the skins.
    const Size screen = screenSize();
    gambleGameBtn->setScale(0.72F);
    gambleGameBtn->setPosition(screen.width * 0.842F, screen.height - 36);
    gambleGameBtn->setName("gamble");
    gambleGameBtn->onTap([this] { onGambleGame(); });
    gambleGameBtn->setVisible(false);
}

// ---- life on the screen ----------------------------------------------------------------------------------

void SlotsBaseGameView::onEnter() {
    printAppStateFunctionCallLog("+ SlotsBaseGameView:onEnter");
    BaseGameView::onEnter();
    scheduleUpdate();
    resources().playMusicBackground(true);
    control->onEnter();
}

void SlotsBaseGameView::onExit() {
    printAppStateFunctionCallLog("- SlotsBaseGameView:onExit");
    stopActions();
    control->onExit();
    Engine::get().pictures().removeSheet(COMMON_SHEET);
    if (isTournament) Engine::get().pictures().removeSheet(TOURNAMENT_SHEET);
    resources().stopMusicBackground();
    resources().playMusicBackground(false);
    BaseGameView::onExit();
}

void SlotsBaseGameView::onCleanup() {
    printAppStateFunctionCallLog("- SlotsBaseGameView:onCleanup");
    resources().unloadMachineImageResource(machineName_);
    BaseGameView::onCleanup();
}

void SlotsBaseGameView::update(double dt) {
    if (!isSpinning) workflow.update(dt);  // results, delays and pop-ups rest while the reels turn
    spinItemsView->tick(dt);
    lineView->tick(dt);
    moveLineBox(dt);
    control->tick(dt);
    showNextJackpotWinner();
}

}  // namespace slots
