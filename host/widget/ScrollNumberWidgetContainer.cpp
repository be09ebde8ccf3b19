#include "host/widget/ScrollNumberWidgetContainer.h"

#include <algorithm>
#include <cmath>

#include "host/Types.h"

namespace host {

namespace {

template <class L>
std::function<void(const std::string&)> writerFor(const engine::Ref<L>& label) {
    return [handle = engine::Weak<L>(label)](const std::string& text) {
        if (auto node = handle.lock(); node && !node->wasRemoved()) node->setText(text);
    };
}

}  // namespace

engine::Ref<ScrollNumberWidgetContainer> ScrollNumberWidgetContainer::create(
    const engine::Ref<engine::Label>& label) {
    return engine::Ref<ScrollNumberWidgetContainer>(new ScrollNumberWidgetContainer(writerFor(label)));
}

engine::Ref<ScrollNumberWidgetContainer> ScrollNumberWidgetContainer::create(
    const engine::Ref<engine::BitmapLabel>& label) {
    return engine::Ref<ScrollNumberWidgetContainer>(new ScrollNumberWidgetContainer(writerFor(label)));
}

void ScrollNumberWidgetContainer::setTarget(std::int64_t value, bool rolling) {
    if (!setText_) return;
    target_ = value;
    if (rolling) {
        secondsLeft_ = ROLL_SECONDS;
        return;
    }
    secondsLeft_ = 0;
    value_ = static_cast<double>(value);
    updateLabel();
}

std::int64_t ScrollNumberWidgetContainer::shownValue() const {
    // Returns the exact target at the end, because the double `value_` can't represent all large numbers.
    return secondsLeft_ > 0 ? std::llround(std::ceil(value_)) : target_;
}

void ScrollNumberWidgetContainer::update(double dt) {
    if (!setText_ || secondsLeft_ <= 0) return;
    const double part = std::min(1.0, dt / secondsLeft_);
    value_ += (static_cast<double>(target_) - value_) * part;
    secondsLeft_ = part >= 1 ? 0 : secondsLeft_ - dt;
    if (secondsLeft_ <= 0) value_ = static_cast<double>(target_);
    updateLabel();
}

void ScrollNumberWidgetContainer::updateLabel() {
    setText_(withCommas(shownValue()));
}

}  // namespace host
