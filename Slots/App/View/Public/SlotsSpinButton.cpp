#include "Slots/App/View/Public/SlotsSpinButton.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr double Time_To_Start_AutoSpin = 1.7;
constexpr int GIVING = 1;                   // its actions
constexpr double SHOW_HOLDING_AFTER = 0.2;  // a tap shows nothing

struct Pictures {
    const char* normal;
    const char* pressed;  // "" = the normal one, darker
    const char* disabled;
};

Pictures picturesOf(SlotsSpinButton::Picture picture) {
    switch (picture) {
        case SlotsSpinButton::Picture::STOP:
            return {"slots_button_stop.png", "", "slots_button_spin_disable.png"};
        case SlotsSpinButton::Picture::GAMBLE:
            return {"slots_button_cashout.png", "", "slots_button_cashout_disable.png"};
        case SlotsSpinButton::Picture::AUTOSPIN:
            return {"slots_button_autospin.png", "", "slots_button_spin_disable.png"};
        default:
            return {"slots_button_spin.png", "slots_button_spin_on.png", "slots_button_spin_disable.png"};
    }
}

}  // namespace

SlotsSpinButton::SlotsSpinButton(Ref<Button> button, Actions actions)
    : button_(std::move(button)), actions_(std::move(actions)) {
    holdAnimation_ = button_->add(create<Skeleton>("Slots/SlotsCommon/Spine/AutoSpin"), 10);
    holdAnimation_->setPosition(button_->size().center());
    holdAnimation_->setTimeScale(holdAnimation_->duration("animation") /
                                 (Time_To_Start_AutoSpin - SHOW_HOLDING_AFTER));
    holdAnimation_->setVisible(false);
    button_->onTouch([this](Node&, const Touch& touch) { onTouch(touch.phase); });
}

void SlotsSpinButton::onTouch(TouchPhase phase) {
    if (phase == TouchPhase::Began) startHolding();
    if (phase == TouchPhase::Canceled) endHolding();
    if (phase != TouchPhase::Ended || !isPressingSpin_) return;  // holding has started auto spin
    endHolding();
    resources().playMusicEffect("SlotsAudio_BtnClick");
    actions_.onTap();
}

void SlotsSpinButton::startHolding() {
    isPressingSpin_ = true;
    give(0.06, 0.9F, Ease::out());
    holdingTime_ = 0;
}

void SlotsSpinButton::endHolding() {
    if (std::exchange(isPressingSpin_, false)) give(0.3, 1, Ease::backOut());
    holdAnimation_->setVisible(false);
}

// It sinks under the finger and springs back. What can be touched keeps its size, or a finger on the rim
// would slip off.
void SlotsSpinButton::give(double seconds, float scale, Ease ease) {
    button_->setTouchSize({button_->size().width / scale, button_->size().height / scale});
    button_->stopActions(GIVING);
    button_->run(act::scaleTo(seconds, scale, ease), GIVING);
}

void SlotsSpinButton::tick(double dt) {
    if (!isPressingSpin_) return;
    holdingTime_ += dt;
    if (holdingTime_ > SHOW_HOLDING_AFTER && !holdAnimation_->visible() && actions_.canHold()) {
        holdAnimation_->setVisible(true);
        holdAnimation_->play("animation");
    }
    if (holdingTime_ <= Time_To_Start_AutoSpin) return;
    endHolding();
    actions_.onHold();
}

void SlotsSpinButton::show(const Look& look) {
    if (look_ == look) return;
    look_ = look;
    endHolding();
    apply();
}

void SlotsSpinButton::setVeiled(bool isVeiled) {
    isVeiled_ = isVeiled;
    apply();
}

void SlotsSpinButton::apply() {
    if (!look_) return;
    const auto [normal, pressed, disabled] = picturesOf(look_->picture);
    button_->setNormalPicture(normal);
    button_->setPressedPicture(pressed);
    button_->setDisabledPicture(disabled);
    button_->setBright(look_->isEnabled && !isVeiled_);
    button_->setTouchEnabled(look_->isEnabled && !isVeiled_);
}

}  // namespace slots
