#include "Slots/App/View/Effect/SlotsHighRollerWidget.h"

#include <string>

#include "Slots/App/AppContext.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr const char* SOUND = "SlotsAudio_highroller";
constexpr const char* SKELETON = "Slots/SlotsCommon/HighRoller/Spine/phoenix";

}  // namespace

void SlotsHighRollerWidget::init() {
    Node::init();
    const auto phoenix = add(create<Skeleton>(SKELETON));
    phoenix->setPosition(screenSize().width / 2, 0);
    phoenix->play("zhanchi");
    phoenix->queue(0, "daiji", true);
    playSound(SOUND);
}

void SlotsHighRollerWidget::onExit() {
    stopSound(SOUND);
    Node::onExit();
}

}  // namespace slots
