#include "Slots/App/View/Kitten/SlotsKittenGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowItemAnimation.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"
#include "Slots/App/View/Kitten/SlotsFlowKittenSetFeaturePanel.h"
#include "Slots/App/View/Kitten/SlotsKittenFeaturePages.h"
#include "Slots/App/View/Kitten/SlotsKittenFreeSpinPanel.h"
#include "Slots/App/View/Kitten/SlotsKittenLineContainer.h"
#include "Slots/App/View/Kitten/SlotsKittenSpinItemsWidget.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"
#include "engine/particles/ParticleEmitter.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsKittenGameView>("SlotsKittenGameView");

constexpr const char* FEATURE_STEP = "ScatterEffect";
constexpr int LAST_COLUMN = 5;

// Clipping window of the panel beside the reels, in which it slides in from behind their frame.
constexpr float PANEL_WIDTH = 165;
constexpr float FRAME_WIDTH = 33;
constexpr float PANEL_OFFSET_Y = 20;  // above the lower edge of the reels
constexpr double PANEL_SLIDE_SECONDS = 0.5;

Point hiddenPanelPosition() {
    return {config().room.friends.panelOnRight ? -PANEL_WIDTH : PANEL_WIDTH, 0};
}

Ref<PushedWidget> createCelebration() {
    if (config().room.friends.feastInReels) return create<SlotsBearFeatureSpineWidget>();
    return create<SlotsKittenThreeDogWidget>();
}

}  // namespace

// ---- the screen ------------------------------------------------------------------------------------------

void SlotsKittenGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    bigAnimationPanel_ = addLayerOverTable(SlotsWidgetZIndex::SmallEffect)->add(create<Node>());
    loadFreeSpinPanel();
}

Ref<SlotsSpinItemsWidget> SlotsKittenGameView::createSpinItemsView() {
    return create<SlotsKittenSpinItemsWidget>(*this);
}

Ref<SlotsLineContainer> SlotsKittenGameView::createLineContainer() {
    return create<SlotsKittenLineContainer>(*this);
}

SlotsKittenSpinItemsWidget& SlotsKittenGameView::reels() const {
    return static_cast<SlotsKittenSpinItemsWidget&>(*spinItemsView);
}

void SlotsKittenGameView::showShadow(bool isShow) {
    if (!isShow) {
        if (const auto shadow = std::exchange(shadow_, nullptr)) shadow->remove();
    } else if (!shadow_) {
        shadow_ = add(create<Panel>(screenSize(), Color{0, 0, 0, 80}), SlotsWidgetZIndex::PushWidget - 1);
    }
}

// ---- spins -----------------------------------------------------------------------------------------------

void SlotsKittenGameView::startSpin() {
    reels().top(LAST_COLUMN).hideCritical();
    SlotsBaseGameView::startSpin();
}

// Shows the panel with the counters at once if free spins arrive in a late response, when the reels already
// stand.
void SlotsKittenGameView::receiveResult() {
    SlotsBaseGameView::receiveResult();
    if (!isSpinning() && state().hasNewFreeSpins()) showPanelWithoutAnimation();
}

void SlotsKittenGameView::spinCompleted(bool isTimeout) {
    if (!isTimeout) {
        const SlotsKittenStateManager& result = kittenState();
        if (result.isNeedShowCritical())
            reels().top(LAST_COLUMN).showCritical(result.criticalMulti, result.isItemCritical());
    }
    SlotsBaseGameView::spinCompleted(isTimeout);
}

void SlotsKittenGameView::stopItemWinEffect() {
    SlotsBaseGameView::stopItemWinEffect();
    workflow.removeFlowsByName(SlotsFlowShowItemAnimation::ITEMS_STEP);
}

// ---- friend symbols side by side -------------------------------------------------------------------------

SlotsKittenRun SlotsKittenGameView::friendRun() const {
    return findKittenRun(reels().topSymbols());
}

void SlotsKittenGameView::addItemsAnimationFlow() {
    workflow.addFlow(create<SlotsFlowShowItemAnimation>(
        SlotsFlowShowItemAnimation::Kind::Items, [this] { playItemsAnimation(); },
        [this] { stopItemsAnimation(); }));
}

void SlotsKittenGameView::playItemsAnimation() {
    const auto& machine = config();
    const SlotsKittenRun run = friendRun();
    const int symbol = reels().top(run.startColumn).itemId;
    const auto rows = static_cast<float>(machine.tableRowCount);
    const Size area{machine.elementWidth * static_cast<float>(run.count),
                    machine.elementHeight * rows + machine.elementVerticalMargin * (rows - 1)};
    const Point firstColumn{machine.elementWidth * static_cast<float>(run.startColumn - 1), 0};
    bigAnimationPanel_->setPosition(screenSize().center() + machine.spinItemPosition + firstColumn);

    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(bigAnimationPanel_);
    player.playAnimationByType(machineResource("animation" + std::to_string(symbol)), 0, 0, area.width,
                               area.height, SlotsKittenAnimationType(run.count));
    SlotsRectParticleEffect::addFrameParticle(*bigAnimationPanel_, {0, 0, area.width, area.height});
    playSound("SlotsAudio_item" + std::to_string(symbol) + "_2");
}

void SlotsKittenGameView::stopItemsAnimation() {
    bigAnimationPanel_->removeChildren();
}

// ---- steps after a spin ----------------------------------------------------------------------------------

void SlotsKittenGameView::addFlows() {
    SlotsBaseGameView::addFlows();
    if (kittenState().haveScattersWon()) addScatterElementFlow();
}

// The win flies from the animation of equal friend symbols, if there is one. If free spins have been won too,
// that animation is not played, and the win is added to the bar at once.
void SlotsKittenGameView::addChipsUppingFlow() {
    if (!friendRun().hasAnimation()) return SlotsBaseGameView::addChipsUppingFlow();
    if (state().hasNewFreeSpins()) return control->chipsUppingAfterSpin(state().win());
    addItemsAnimationFlow();
}

void SlotsKittenGameView::addWinFireFlow() {
    if (!friendRun().hasAnimation()) SlotsBaseGameView::addWinFireFlow();
}

void SlotsKittenGameView::addFiveKindFlow() {
    if (isFreeSpin() || kittenState().checkAwardType() != SlotsKittenAwardType::fiveKind) return;
    workflow.addPushFlow({}, [] { return create<SlotsFiveKindEffectWidget>(); });
}

// Adds the page for a mega win. Won free spins have their own celebration instead.
void SlotsKittenGameView::addMegaWinFlow() {
    if (!state().result().isMegaWin || state().hasNewFreeSpins()) return;
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Megawin},
                         [win = state().win()] { return create<SlotsMegaWinWidget>(win); });
}

void SlotsKittenGameView::addBigWinFlow() {
    if (!state().result().isBigWin || state().hasNewFreeSpins()) return;
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Bigwin},
                         [win = state().win()] { return create<SlotsBigWinWidget>(win); });
}

// Adds the banner, the panel and the celebration. The base class adds the start page after them.
void SlotsKittenGameView::addScatterFlow() {
    reels().top(LAST_COLUMN).elementAnimation();
    workflow.addPushFlow({.sort = SlotsWorkflowSort::ScatterStart},
                         [] { return create<SlotsKittenEnterFeatureWidget>(); });
    if (setFeatureFlow_.expired()) {
        setFeatureFlow_ =
            workflow.addFlow(create<SlotsFlowKittenSetFeaturePanel>([this] { showFreeSpinPanel(); },
                                                                    [this] {
                                                                        freeSpinPanel_->stopActions();
                                                                        removeFlyParticle();
                                                                    }));
    }
    const auto celebration =
        workflow.addPushFlow({.name = FEATURE_STEP, .sort = SlotsWorkflowSort::Scatter}, createCelebration);
    if (config().room.friends.feastInReels) celebration->zOrder = SlotsWidgetZIndex::ElementAnimation;
}

// ---- side panel ------------------------------------------------------------------------------------------

void SlotsKittenGameView::loadFreeSpinPanel() {
    const auto& machine = config();
    const float height = machine.rowPitch() * static_cast<float>(machine.tableRowCount);
    const Point table = screenSize().center() + machine.spinItemPosition;
    const float tableWidth = machine.columnPitch() * static_cast<float>(machine.tableColumnCount);
    const auto window = addLayerOverTable(SlotsWidgetZIndex::SideBar)
                            ->add(create<Panel>(Size{PANEL_WIDTH - FRAME_WIDTH, height}));
    window->setClipping(true);
    window->setPosition(
        machine.room.friends.panelOnRight ? table.x + tableWidth + FRAME_WIDTH : table.x - PANEL_WIDTH,
        table.y + PANEL_OFFSET_Y);
    freeSpinPanel_ = window->add(create<SlotsKittenFreeSpinPanel>());
    freeSpinPanel_->setPosition(hiddenPanelPosition());
}

// Moves the panel in or out from its current position, since free spins may be won while it is out.
void SlotsKittenGameView::movePanel(bool isOut, std::function<void()> then) {
    if (isOut) setPlayerPanelVisibleWithChildren(false);
    const Point place = isOut ? Point{} : hiddenPanelPosition();
    freeSpinPanel_->run(act::sequence({act::moveTo(PANEL_SLIDE_SECONDS, place), act::call(std::move(then))}));
}

void SlotsKittenGameView::showPanelWithoutAnimation() {
    setPlayerPanelVisibleWithChildren(false);  // as the panel would cover some of them
    freeSpinPanel_->stopActions();
    freeSpinPanel_->setX(0);
    freeSpinPanel_->setValueForFeatureRestore();
}

void SlotsKittenGameView::showFreeSpinPanel() {
    freeSpinPanel_->resetCount();
    movePanel(true, [this] { refreshFreeSpinPanel(); });
}

void SlotsKittenGameView::refreshFreeSpinPanel() {
    std::vector<Ref<Action>> flights;
    for (int column = 1; column < LAST_COLUMN; ++column) {
        SlotsKittenItemSprite& symbol = reels().top(column);
        symbol.stopEffects();
        if (const auto counter = SlotsKittenFeatureType(symbol.itemId))
            flights.push_back(flyToCounter(column, *counter));
    }
    flights.push_back(act::call([this] { removeSetFeatureFlow(); }));
    freeSpinPanel_->run(act::sequence(std::move(flights)));
}

Ref<Action> SlotsKittenGameView::flyToCounter(int column, SlotsKittenCounter counter) {
    const auto& lines = static_cast<SlotsKittenLineContainer&>(*lineView);
    const Point start = lines.toWorld(lines.columnCorner(column) +
                                      Point{config().elementWidth / 2, config().elementHeight * 3});
    const Point end = toLocal(freeSpinPanel_->getLabelPosition(counter));
    const auto send = [this, start, end] {
        flyParticle_ = add(create<ParticleEmitter>(machineResource("Slots_LineParticle.plist")),
                           SlotsWidgetZIndex::SmallEffect);
        flyParticle_->setPosition(start);
        flyParticle_->run(act::moveTo(1, end));
        playSound("SlotsAudio_particle");
    };
    const auto arrive = [this, counter] {
        removeFlyParticle();
        freeSpinPanel_->refreshPanel(counter);
    };
    return act::sequence({act::delay(0.2), act::call(send), act::delay(1.2), act::call(arrive)});
}

void SlotsKittenGameView::removeFlyParticle() {
    if (const auto particle = std::exchange(flyParticle_, nullptr)) particle->remove();
}

void SlotsKittenGameView::removeSetFeatureFlow() {
    if (const auto step = std::exchange(setFeatureFlow_, {}).lock()) {
        step->pauseFlow = false;
        step->isOver = true;
    }
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsKittenGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsBaseGameView::changeFreeSpinBg(isFreeSpin);
    if (!isFreeSpin) return;
    workflow.removeFlowsByName(FEATURE_STEP);
    showShadow(false);
}

void SlotsKittenGameView::freeSpinCompleted() {
    SlotsBaseGameView::freeSpinCompleted();
    stopItemsAnimation();
    reels().top(LAST_COLUMN).hideCritical();
    movePanel(false, [this] { setPlayerPanelVisibleWithChildren(true); });
}

void SlotsKittenGameView::onSlotsRoomJoinSucceed(const RoomState& room) {
    SlotsBaseGameView::onSlotsRoomJoinSucceed(room);
    if (state().hasNewFreeSpins()) showPanelWithoutAnimation();
}

}  // namespace slots
