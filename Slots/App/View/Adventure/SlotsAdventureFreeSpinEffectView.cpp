#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinEffectView.h"

#include <array>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr double MAX_SHOW_SECONDS = 15;

struct ShowAnimation {
    const char* animation;
    std::array<const char*, 2> sounds;
};

// Indexed by DragonShow.
constexpr std::array SHOW_ANIMATIONS{
    ShowAnimation{"animation1", {"SlotsAudio_red_fire"}},
    ShowAnimation{"animation2", {"SlotsAudio_blue_freeze"}},
    ShowAnimation{"animation3", {"SlotsAudio_scatter_vs_bgm", "SlotsAudio_red_win"}},
    ShowAnimation{"animation4", {"SlotsAudio_scatter_vs_bgm", "SlotsAudio_blue_win"}},
};

}  // namespace

void SlotsAdventureFreeSpinEffectView::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    if (isWin()) music = "";
    loadAnimation();
}

void SlotsAdventureFreeSpinEffectView::onEnter() {
    PushedWidget::onEnter();
    playAnimation();
    after(MAX_SHOW_SECONDS, [this] { finish(); });
}

void SlotsAdventureFreeSpinEffectView::loadAnimation() {
    if (isWin()) addDimOverlay(*this, 200, -1);
    skeletonNode = addSkeleton("Spine/skeleton", {0, -50});
    setMainSkeleton(*skeletonNode);
}

Ref<Skeleton> SlotsAdventureFreeSpinEffectView::addSkeleton(const std::string& name, Point place) {
    const auto skeleton = add(create<Skeleton>(machineResource(name)));
    skeleton->setPosition(screenSize().center() + place);
    skeleton->setScale(config().scatterScale);
    skeleton->onEvent([this](int, const std::string& event) { onAnimationEvent(event); });
    return skeleton;
}

void SlotsAdventureFreeSpinEffectView::setMainSkeleton(Skeleton& skeleton) {
    skeleton.onEnd([this](int, const std::string&) { onAnimationEnd(); });
}

void SlotsAdventureFreeSpinEffectView::playAnimation() {
    const ShowAnimation& entry = SHOW_ANIMATIONS[static_cast<std::size_t>(show)];
    skeletonNode->play(entry.animation);
    delegate.startFlight(show);
    for (const char* name : entry.sounds)
        if (name) playSound(name);
}

void SlotsAdventureFreeSpinEffectView::onAnimationEvent(const std::string& event) {
    const bool isFire = show == DragonShow::RedDragonFire;
    if (event == "Event" && isFire) delegate.hideItemsToTop();
    if (event == "Event" && show == DragonShow::BlueDragonFreeze) delegate.freezeItems();
    if (event == "Event1" && isFire) delegate.showItemsFromTop();
}

void SlotsAdventureFreeSpinEffectView::finish() {
    if (!isWin()) delegate.featureEffectCompleted();
    closeView();
}

}  // namespace slots
