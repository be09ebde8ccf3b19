#include "Slots/App/View/Prince/SlotsPrinceScatterEffectWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Prince/SlotsPrinceGameView.h"
#include "host/HostEvents.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr double MAX_SHOW_SECONDS = 15;

// Returns the animation script, in the player's language if possible.
std::string script() {
    const std::string localized = machineResource(localizedPath() + "skeleton");
    return host::SlotsScriptEffect::hasScript(localized) ? localized : machineResource("skeleton");
}

}  // namespace

void SlotsPrinceScatterEffectWidget::init() {
    PushedWidget::init();
    setSize(screenSize());
    sound = "SlotsAudio_animation";
    music = "";
    Engine::get().pictures().prefetch(localizedSkeleton(machineResource("Spine/skeleton")) + ".png");
    listen<host::EffectEvent>(host::events(), [this](const host::EffectEvent& event) {
        if (event.name == "onSlotsPrinceScatterEffectComplete") closeView();
    });
}

void SlotsPrinceScatterEffectWidget::onEnter() {
    PushedWidget::onEnter();
    if (auto* view = dynamic_cast<SlotsPrinceGameView*>(gameView())) view->showFeaturePanel(false);

    after(host::SlotsScriptEffect::hasScript(script()) ? MAX_SHOW_SECONDS : 0, [this] { closeView(); });
    const auto stage = add(create<Node>());
    stage->setPosition(size().center());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(stage);
    player.showScriptEffect(script(), 0, 0, 0, 0);
}

}  // namespace slots
