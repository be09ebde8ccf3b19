#include "Slots/App/View/Panda/SlotsBBQFeatureEffect.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered = FeatureEffects::all().add<SlotsBBQFeatureEffect>("SlotsBBQFeatureEffect");

constexpr Point GRILL_OFFSET{15.5F, 10};
constexpr Color DUSK{128, 128, 128};

}  // namespace

void SlotsBBQFeatureEffect::showFeatureEffect(bool isShow) {
    SlotsBaseFeatureEffect::showFeatureEffect(isShow);
    delegate.bg->setColor(isShow ? DUSK : WHITE);
    delegate.tableFg->setZ(isShow ? SlotsWidgetZIndex::TableBg - 1 : SlotsWidgetZIndex::TableFg);
    delegate.tableBg->setPicture(machineResource(isShow ? "Slots_freespin_bg.png" : "Slots_background1.png"));
    delegate.tableBg->setPosition(screenSize().center() + config().tableBgPos +
                                  (isShow ? GRILL_OFFSET : Point{}));
    showFire(isShow);
}

void SlotsBBQFeatureEffect::showFire(bool isShow) {
    if (isShow && !fire_) {
        fire_ = delegate.tableBg->add(create<Skeleton>(machineResource("Spine/fire")));
        fire_->setPosition(delegate.tableBg->size().center());
        fire_->play("animation", true);
    }
    if (!isShow && fire_) std::exchange(fire_, nullptr)->remove();
}

}  // namespace slots
