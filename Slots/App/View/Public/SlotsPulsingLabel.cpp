#include "Slots/App/View/Public/SlotsPulsingLabel.h"

namespace slots {

SlotsPulsingLabel::SlotsPulsingLabel(Ref<Label> label, Pulse pulse)
    : label_(std::move(label)),
      pulse_(pulse),
      fontSize_(label_->fontSize()),
      maxWidth_(label_->maxWidth()),
      scale_(label_->scaleX()) {}

void SlotsPulsingLabel::pulse() {
    reset();
    isPulsing_ = true;
    const float small = scale_ / pulse_.maxScale;
    applySize(pulse_.maxScale, small);
    label_->run(
        act::sequence({act::scaleTo(pulse_.time, 1), act::delay(0.3),
                       act::scaleTo(pulse_.time, small, Ease::in(2.5)), act::call([this] { reset(); })}));
}

void SlotsPulsingLabel::reset() {
    label_->stopActions();
    isPulsing_ = false;
    applySize(1, scale_ * idleScale_);
}

void SlotsPulsingLabel::setIdleScale(float part) {
    idleScale_ = part;
    if (!isPulsing_) applySize(1, scale_ * idleScale_);
}

void SlotsPulsingLabel::applySize(float growth, float scale) {
    label_->setFontSize(fontSize_ * growth);
    label_->setMaxWidth(maxWidth_ * growth);
    label_->setScale(scale);
}

}  // namespace slots
