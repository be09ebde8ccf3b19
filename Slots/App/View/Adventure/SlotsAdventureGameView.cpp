#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"
#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEnterView.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"
#include "Slots/App/View/Adventure/SlotsRoomCollectBonus.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsAdventureGameView>("SlotsAdventureGameView");

using enum SlotsAdventureStateManager::FeatureMode;

constexpr Point TOP_BEAM{0, -4};  // from the centre of the upper edge of the reels' frame
constexpr float TOP_SHADOW_HEIGHT = 50;
constexpr const char* SCATTER_PAIR_STEP = "ScatterBonus";  // animation of two scatters, which win nothing

std::string dragonSuffix(std::optional<int> mode) {
    return !mode ? "" : mode == RedDragon ? "_fire" : "_ice";
}

std::optional<int> featureMode() {
    return adventureState().featureMode;
}

std::string tableBackground(std::optional<int> mode) {
    return "Slots_background1" + dragonSuffix(mode) + ".png";
}

}  // namespace

SlotsAdventureGameView::SlotsAdventureGameView() = default;
SlotsAdventureGameView::~SlotsAdventureGameView() = default;

SlotsAdventureSpinItemsWidget& SlotsAdventureGameView::reels() const {
    return static_cast<SlotsAdventureSpinItemsWidget&>(*spinItemsView);
}

// ---- the screen ------------------------------------------------------------------------------------------

void SlotsAdventureGameView::loadBg() {
    SlotsBaseGameView::loadBg();
    loadExtras();
}

// Moves the double-up button beside the roof over the reels' frame, if there is one.
void SlotsAdventureGameView::loadGambleGameBtn() {
    SlotsBaseGameView::loadGambleGameBtn();
    if (!topBeam_) return;
    gamble->gambleGameBtn()->setPosition(screenSize().width - 255, screenSize().height - 80);
    gamble->gambleGameBtn()->setZ(SlotsWidgetZIndex::TableFg + 1);
}

void SlotsAdventureGameView::loadControl() {
    SlotsBaseGameView::loadControl();
    if (!topBeam_ || !topBar->isTransparent()) return;
    const Size screen = screenSize();
    topShadow_ = add(create<Panel>(Size{screen.width, TOP_SHADOW_HEIGHT}, Color{0, 0, 0, 255}),
                     SlotsWidgetZIndex::Players + 5);
    topShadow_->setPosition(0, screen.height - TOP_SHADOW_HEIGHT);
}

void SlotsAdventureGameView::loadExtras() {
    const std::string beam = machineResource("Slots_bg2_normal.png");
    if (Engine::get().files().exists(beam)) {
        topBeam_ = tableFg->add(create<Sprite>(beam));
        topBeam_->setPosition(Point{tableFg->size().width / 2, tableFg->size().height} + TOP_BEAM);
    }
    if (config().personalPrize == "map" && !isTournament())
        collectBonus = std::make_unique<SlotsRoomCollectBonus>(*this);
}

Ref<SlotsSpinItemsWidget> SlotsAdventureGameView::createSpinItemsView() {
    return create<SlotsDragonSpinItemsWidget>(*this);
}

void SlotsAdventureGameView::changeTableBackground(std::optional<int> mode) {
    loadPicture(tableBg, tableBackground(mode));
    loadPicture(topBeam_, "Slots_bg2" + (mode ? dragonSuffix(mode) : "_normal") + ".png");
}

void SlotsAdventureGameView::showFeatureEffect(bool isShow) {
    if (isTournament()) return;
    moveTable(isShow ? config().tableMovePos : Point{});
    if (config().tableMovePos.x != 0) setPlayerPanelVisibleWithChildren(!isShow);
    if (collectBonus) collectBonus->setVisible(!isShow);
}

void SlotsAdventureGameView::onBetChanged() {
    SlotsBaseGameView::onBetChanged();
    if (collectBonus) collectBonus->betChangeEvent();
}

// ---- spins -----------------------------------------------------------------------------------------------

// Starts a spin. If the blue dragon has reels to freeze, its animation comes first and then starts the spin,
// which has already been counted.
void SlotsAdventureGameView::startSpin() {
    if (!isSpinning() && reels().hasColumnsToFreeze()) {
        lineView->hideLine();
        addFreeSpinAnimationFlow(DragonShow::BlueDragonFreeze,
                                 {.sort = SlotsWorkflowSort::FreeSpin - 1, .delay = 2});
        reels().showEggBecomeCold();
        return;
    }
    workflow.removeFlowsByName(SCATTER_PAIR_STEP);
    SlotsBaseGameView::startSpin();
}

void SlotsAdventureGameView::receiveResult() {
    const bool wasFirePending = reels().isFirePending();
    SlotsBaseGameView::receiveResult();
    if (reels().isFirePending() && !wasFirePending) addFreeSpinAnimationFlow(DragonShow::RedDragonFire);
    if (state().hasNewFreeSpins()) {
        Pictures& pictures = Engine::get().pictures();
        pictures.prefetch(machineResource(tableBackground(featureMode())));
        pictures.prefetch("flight_light.png");  // on the atlas page of the flying dragons
    }
}

void SlotsAdventureGameView::endPlay() {
    SlotsBaseGameView::endPlay();
    if (const auto fire = fireEffect_.lock()) fire->remove();
}

// ---- the dragons -----------------------------------------------------------------------------------------

Ref<SlotsAdventureFreeSpinEffectView> SlotsAdventureGameView::createDragonShow(DragonShow show) {
    return create<SlotsAdventureFreeSpinEffectView>(*this, show);
}

Ref<PushedWidget> SlotsAdventureGameView::createDuelPage() {
    return create<SlotsAdventureFreeSpinEnterView>();
}

void SlotsAdventureGameView::addFreeSpinAnimationFlow(DragonShow show, const StepOptions& options) {
    if (show == DragonShow::RedDragonFire) {
        fireEffect_ = add(createDragonShow(show), SlotsWidgetZIndex::PushWidget);
    } else {
        workflow.addPushFlow(options, [this, show] { return createDragonShow(show); });
    }
}

// Starts the flight of a dragon over the reels, on machines that have one.
void SlotsAdventureGameView::startFlight(DragonShow show) {
    if (show == DragonShow::RedDragonFire) reels().showRedFlight();
    if (show == DragonShow::BlueDragonFreeze) reels().showBlueFlight();
}

void SlotsAdventureGameView::freezeItems() {
    changeTableBackground(BlueDragon);
    reels().freezeItems();
}

void SlotsAdventureGameView::hideItemsToTop() {
    changeTableBackground(RedDragon);
    reels().burnItems();
}

void SlotsAdventureGameView::showItemsFromTop() {
    reels().addEggItems();
}

// Continues after a dragon's animation. Completes what it should have triggered if it lacks an event.
void SlotsAdventureGameView::featureEffectCompleted() {
    if (!isFreeSpin()) return;
    if (featureMode() == BlueDragon) {
        reels().freezeItems();
        startSpin();
    } else {
        reels().addEggItems();
    }
}

// ---- steps after a spin ----------------------------------------------------------------------------------

void SlotsAdventureGameView::addFlows() {
    SlotsBaseGameView::addFlows();
    if (!state().hasNewFreeSpins() && reels().scatterCount == 2) addScatterBonusFlow();
    addCollectMapFlow();
}

void SlotsAdventureGameView::addScatterBonusFlow() {
    workflow.addHandlerFlow(
        {.name = SCATTER_PAIR_STEP, .sort = SlotsWorkflowSort::ItemsAnimation, .delay = 1},
        [this] { reels().showScatterBonusAnimation(); });
}

void SlotsAdventureGameView::addScatterFlow() {
    constexpr double SCATTER_ANIMATION_SECONDS = 2;
    const auto scatters = workflow.addFlow(create<SlotsFlowScatterElement>(SCATTER_ANIMATION_SECONDS));
    scatters->delayTime = 1.5;
    workflow.addPushFlow({.sort = SlotsWorkflowSort::ScatterStart}, [this] { return createDuelPage(); });
    addWinnerFlow();
}

void SlotsAdventureGameView::addWinnerFlow() {
    if (!featureMode()) return;
    addFreeSpinAnimationFlow(
        featureMode() == RedDragon ? DragonShow::RedDragonWin : DragonShow::BlueDragonWin,
        {.sort = SlotsWorkflowSort::Scatter});
}

void SlotsAdventureGameView::addCollectMapFlow() {
    constexpr double MAX_ANIMATION_SECONDS = 10;
    const int pieces = adventureState().userJackpotPercent;
    const bool hasChanged = std::exchange(curCollectProgress, pieces) != pieces;
    if (!collectBonus || pieces <= 0 || !hasChanged) return;
    const auto step = create<SlotsFlowHandlerItem>(StepOptions{.name = "CollectMap",
                                                               .sort = SlotsWorkflowSort::FeatureAnimation,
                                                               .duration = MAX_ANIMATION_SECONDS,
                                                               .isBlocking = true},
                                                   [this] { collectBonus->showCollectAnimation(); });
    collectBonus->collectFlow = workflow.addFlow(step);
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsAdventureGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsBaseGameView::changeFreeSpinBg(isFreeSpin);
    showFeatureEffect(isFreeSpin);
    if (isFreeSpin) {
        addScatterToEggFlow();
    } else {
        changeTableBackground({});
    }
}

// In free spins of the blue dragon, turns the scatters that have won them into the first wilds.
void SlotsAdventureGameView::addScatterToEggFlow() {
    if (featureMode() != BlueDragon) return;
    workflow.addHandlerFlow({.name = "ScatterToEgg", .sort = SlotsWorkflowSort::FreeSpin - 2, .delay = 0.5},
                            [this] { reels().changeScatterToEgg(); });
}

void SlotsAdventureGameView::freeSpinCompleted() {
    SlotsBaseGameView::freeSpinCompleted();
    reels().freeSpinCompleted();
}

std::string SlotsAdventureGameView::freeSpinMusic() const {
    return featureMode() == BlueDragon ? "SlotsAudio_spin_ice" : "SlotsAudio_spin_fire";
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsAdventureGameView::initRoomInfo() {
    curCollectProgress = adventureState().userJackpotPercent;
    if (state().freeSpins() && collectBonus) collectBonus->skipEnterRoomAnimation();
}

void SlotsAdventureGameView::prepareToEnterRoom() {
    const Size screen = screenSize();
    tableLayer->setPosition(screen.width * 0.55F, screen.height * 1.5F);
    bg->setScale(2);
    bg->setPosition(screen.center() + Point{300, 0});
    bgShadow_ = add(create<Panel>(screen, Color{0, 0, 0, 220}), SlotsWidgetZIndex::Background + 1);
    hideBars(*this);
    if (topShadow_) topShadow_->setY(screen.height);
}

// Plays the entry animation: the background zooms out while the reels fall into place.
void SlotsAdventureGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    const Point center = screenSize().center();
    if (bgShadow_) bgShadow_->run(act::sequence({act::delay(0.1), act::fadeOut(3), act::removeSelf()}));
    bg->run(act::scaleTo(3.2, 1, Ease::in(3)));
    bg->run(act::moveTo(3.2, center, Ease::in(3)));
    run(act::sequence({act::delay(0.7), act::call([this, center] {
                           shockSpinItems();
                           tableLayer->run(act::sequence(
                               {act::delay(0.3), act::moveTo(2.2, center - Point{0, 30}, Ease::in(2.56)),
                                act::moveTo(1, center, Ease::elasticOut())}));
                           if (collectBonus) collectBonus->showEnterRoomAnimation();
                       }),
                       act::delay(2.3), act::call([] { playSound("SlotsAudio_opening"); }), act::delay(0.2),
                       act::call([this] {
                           slideBarsIn(*this, 0.5, Ease::elasticOut());
                           if (topShadow_)
                               topShadow_->run(act::moveBy(0.5, {0, -TOP_SHADOW_HEIGHT}, Ease::elasticOut()));
                       }),
                       act::delay(1.5), act::call([step] { step->endFlow(); })}));
}

// Lets the symbols lag behind the frame of the reels, which falls into place when the player enters, and
// bounce when it stops.
void SlotsAdventureGameView::shockSpinItems() {
    for (int row = 1; row <= spinItemsView->tableRowCount; ++row) {
        const Point up{0, 70 - 10 * static_cast<float>(row)};
        for (int column = 1; column <= spinItemsView->tableColumnCount; ++column) {
            spinItemsView->item({column, row})
                ->run(act::sequence({act::delay(1), act::moveBy(1.4, up, Ease::in(2.56)),
                                     act::delay(0.3 - 0.1 * row),
                                     act::moveBy(0.7, up * -1, Ease::elasticOut())}));
        }
    }
}

void SlotsAdventureGameView::addShowAutoSpinFlow() {
    if (!collectBonus || collectBonus->canWinPiece()) {
        SlotsBaseGameView::addShowAutoSpinFlow();
        return;
    }
    workflow.addHandlerFlow({.name = "showMinBet", .sort = SlotsWorkflowSort::showAutoSpin},
                            [this] { collectBonus->showMinBetTips(); });
}

}  // namespace slots
