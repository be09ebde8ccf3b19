#include "Slots/App/View/Public/SlotsPulsingLabel.h"

namespace slots {
namespace {
constexpr float FOOT = 0.2F;  // so high in their line digits stand
}

SlotsPulsingLabel::SlotsPulsingLabel(Ref<Label> label, float growth, double time)
    : label_(std::move(label)),
      growth_(growth),
      time_(time),
      fontSize_(label_->fontSize()),
      scale_(label_->scaleX()) {
    const float below = (label_->anchor().y - FOOT) * label_->size().height * scale_;
    label_->setPosition(label_->position() - Point{0, below});
    label_->setAnchor(label_->anchor().x, FOOT);
}

void SlotsPulsingLabel::pulse() {
    reset();
    const float small = scale_ / growth_;
    label_->setFontSize(fontSize_ * growth_);
    label_->setScale(small);
    label_->run(act::sequence({act::scaleTo(time_, 1), act::delay(0.3),
                               act::scaleTo(time_, small, Ease::in(2.5)), act::call([this] { reset(); })}));
}

void SlotsPulsingLabel::reset() {
    label_->stopActions();
    label_->setFontSize(fontSize_);
    label_->setScale(scale_);
}

}  // namespace slots
