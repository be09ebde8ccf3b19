#include "Slots/App/View/Public/SlotsSpinButton.h"

#include <utility>

#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr double Time_To_Start_AutoSpin = 1.7;
constexpr Color DISABLED_TINT{100, 100, 100};
constexpr int SCALE_ACTION = 1;                       // tag of the scale action
constexpr double HOLD_ANIMATION_DELAY_SECONDS = 0.2;  // a short tap shows no progress

struct Pictures {
    const char* normal;
    const char* pressed;  // while pressed; "" = the normal one, darker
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

SlotsSpinButton::SlotsSpinButton(Ref<Button> button, Style style, Actions actions)
    : button_(std::move(button)), style_(style), actions_(std::move(actions)) {
    button_->onTouch([this](Node&, const Touch& touch) { onTouch(touch.phase); });
    if (style_ == Style::Tinted) return;
    holdAnimation_ = button_->add(create<Skeleton>("Slots/SlotsCommon/Spine/AutoSpin"), 10);
    holdAnimation_->setPosition(button_->size().center());
    holdAnimation_->setTimeScale(holdAnimation_->duration("animation") /
                                 (Time_To_Start_AutoSpin - HOLD_ANIMATION_DELAY_SECONDS));
    holdAnimation_->setVisible(false);
}

void SlotsSpinButton::onTouch(TouchPhase phase) {
    if (phase == TouchPhase::Began) showAutoSpinProgress();
    if (phase == TouchPhase::Canceled) hideAutoSpinProgress();
    if (phase != TouchPhase::Ended || !isPressingSpin_) return;  // not a tap if holding has started auto spin
    hideAutoSpinProgress();
    actions_.onTap();
}

void SlotsSpinButton::showAutoSpinProgress() {
    isPressingSpin_ = true;
    animateScale(0.06, 0.9F, Ease::out());
    holdingTime_ = 0;
}

void SlotsSpinButton::hideAutoSpinProgress() {
    if (std::exchange(isPressingSpin_, false)) animateScale(0.3, 1, Ease::backOut());
    if (holdAnimation_) holdAnimation_->setVisible(false);
}

// Shrinks the button under the finger and lets it spring back. The touch area keeps its size, so that a
// finger on its edge doesn't slip off.
void SlotsSpinButton::animateScale(double seconds, float scale, Ease ease) {
    button_->setTouchSize({button_->size().width / scale, button_->size().height / scale});
    button_->stopActions(SCALE_ACTION);
    button_->run(act::scaleTo(seconds, scale, ease), SCALE_ACTION);
}

void SlotsSpinButton::tick(double dt) {
    if (!isPressingSpin_) return;
    holdingTime_ += dt;
    if (holdAnimation_) addAutoSpinProgressAction();
    if (holdingTime_ <= Time_To_Start_AutoSpin) return;
    hideAutoSpinProgress();
    actions_.onHold();
}

void SlotsSpinButton::addAutoSpinProgressAction() {
    if (holdingTime_ <= HOLD_ANIMATION_DELAY_SECONDS || holdAnimation_->visible() || !actions_.canHold())
        return;
    holdAnimation_->setVisible(true);
    holdAnimation_->play("animation");
}

void SlotsSpinButton::show(const State& look) {
    if (shownState_ == look) return;
    shownState_ = look;
    hideAutoSpinProgress();
    const bool isTinted = style_ == Style::Tinted;
    const auto [normal, pressed, disabled] =
        picturesOf(isTinted && look.picture == Picture::GAMBLE ? Picture::SPIN : look.picture);
    button_->setNormalPicture(normal);
    button_->setPressedPicture(pressed);
    button_->setDisabledPicture(isTinted ? normal : disabled);
    button_->setColor(isTinted && !look.isEnabled ? DISABLED_TINT : WHITE);
    button_->setEnabled(look.isEnabled);
}

}  // namespace slots
