#include "Slots/App/View/RoseQueen/SlotsJapanGameView.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/RoseQueen/SlotsCourtScatterEffectWidget.h"
#include "Slots/App/View/RoseQueen/SlotsFlowShowLoopAnimation.h"
#include "Slots/App/View/RoseQueen/SlotsJapanFreeSpinSelectView.h"
#include "Slots/App/View/RoseQueen/SlotsJapanSpinItemsWidget.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsJapanGameView>("SlotsJapanGameView");

constexpr const char* BURST_STEP = "QueenParticle";
constexpr Point TEAPOT_OFFSET{413, -153};  // relative to the screen's centre
constexpr int BEHIND_BUTTONS_Z = -10;

ParticleSettings withDrift(ParticleSettings petals) {
    petals.gravityY = -10;
    petals.total = 200;
    petals.startSize = {20, 15};
    petals.speed = {30, 20};
    petals.radial = {10, 8};
    petals.endSpin = {2000, 500};
    return petals;
}

ParticleSettings withBurst(ParticleSettings petals) {
    petals.duration = 0.2;
    petals.gravityY = -400;
    petals.total = 500;
    petals.rate = 10000;
    petals.startSize = {20, 20};
    petals.speed = {200, 200};
    petals.radial = {100, 100};
    petals.tangential = {100, 100};
    petals.endSpin = {2000, 1000};
    return petals;
}

// Adds petals with the given motion to a bar. Returns null if the machine has no such picture.
Ref<Node> addPetals(Node& bar, const char* picture, ParticleSettings (*withMotion)(ParticleSettings)) {
    const std::string path = machineResource(picture);
    if (!Engine::get().files().exists(path)) return nullptr;
    auto petals = ParticleSettings::snow(path, screenSize());
    petals.angle = {90, 360};
    petals.startSpin = {30, 60};
    return bar.add(create<ParticleEmitter>(withMotion(petals)), BEHIND_BUTTONS_Z);
}

// Adds the branches along the upper edge of the screen.
Ref<Sprite> addBranches(Node& screen, int z) {
    auto branches = screen.add(create<Sprite>(machineResource("Slots_bg_sakura.png")), z);
    branches->setAnchor(0.5F, 1);
    branches->setPosition(screenSize().width / 2, screenSize().height);
    return branches;
}

// Celebration below the branches of the cherry tree.
class SlotsJapanScatterEffectWidget : public SlotsCourtScatterEffectWidget {
    void loadUI() override {
        SlotsCourtScatterEffectWidget::loadUI();
        const auto branches = addBranches(*this, 100);
        branches->setOpacity(0);
        branches->run(act::sequence({act::fadeIn(0.5), act::delay(4.5), act::fadeOut(1)}));
    }
};

}  // namespace

// ---- screen ----------------------------------------------------------------------------------------------

void SlotsJapanGameView::loadUI() {
    SlotsCourtGameView::loadUI();
    if (isTournament()) tableFg->setSkeletonSuffix("_alone");
    loadGarden();
}

Ref<SlotsSpinItemsWidget> SlotsJapanGameView::createSpinItemsView() {
    return create<SlotsJapanSpinItemsWidget>(*this);
}

void SlotsJapanGameView::loadGarden() {
    tableFg->fitBesideReels(reelsRightX());  // keeps the figure of a lady visible beside the reels
    addBranches(*this, SlotsWidgetZIndex::FeatureEffect);
    if (!isTournament())  // the teapot stands beside the lady, who is hidden in tournaments
        add(create<Sprite>("Slots_bg_teapot.png"), SlotsWidgetZIndex::FeatureEffect)
            ->setPosition(screenSize().center() + TEAPOT_OFFSET);
    addNormalParticle();
}

void SlotsJapanGameView::addNormalParticle() {
    addPetals(*bottomBar, "Slots_particle_sakura.png", withDrift);
}

// ---- all nine cells wild ---------------------------------------------------------------------------------

void SlotsJapanGameView::addQueenEffFlow() {
    SlotsCourtGameView::addQueenEffFlow();
    if (roseQueenState().isAllWild()) addQueenParticleFlow();
}

void SlotsJapanGameView::addQueenParticleFlow() {
    const auto burst =
        create<SlotsFlowShowLoopAnimation>([this] { addQueenParticle(); }, [this] { delQueenParticle(); });
    burst->name = BURST_STEP;
    burst->flowSort = SlotsWorkflowSort::Megawin - 2;
    burst->delayTime = 0.4;
    burst->pauseFlow = false;
    workflow.addFlow(burst);
}

void SlotsJapanGameView::addQueenParticle() {
    if (!queenParticle_) queenParticle_ = addPetals(*bottomBar, "Slots_particle_sakura2.png", withBurst);
}

void SlotsJapanGameView::delQueenParticle() {
    if (const auto burst = std::exchange(queenParticle_, nullptr)) burst->remove();
}

void SlotsJapanGameView::stopItemWinEffect() {
    SlotsCourtGameView::stopItemWinEffect();
    workflow.removeFlowsByName(BURST_STEP);
}

void SlotsJapanGameView::showGambleGame() {
    workflow.removeFlowsByName(BURST_STEP);
    SlotsCourtGameView::showGambleGame();
}

// ---- free spins ------------------------------------------------------------------------------------------

Ref<PushedWidget> SlotsJapanGameView::createFreeSpinSelectView() {
    return create<SlotsJapanFreeSpinSelectView>();
}

Ref<PushedWidget> SlotsJapanGameView::createScatterEffectWidget() {
    return showFreespinBg(create<SlotsJapanScatterEffectWidget>());
}

}  // namespace slots
