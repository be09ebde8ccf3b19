#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/widgets/BitmapLabel.h"
#include "engine/widgets/Label.h"

namespace host {

// Changes the number on a label to a target value, at once or by counting. Counting happens only in update(),
// so a target that is replaced within the same tick is never visible.
class ScrollNumberWidgetContainer {
  public:
    static engine::Ref<ScrollNumberWidgetContainer> create(const engine::Ref<engine::Label>& label);
    static engine::Ref<ScrollNumberWidgetContainer> create(const engine::Ref<engine::BitmapLabel>& label);

    void setTarget(std::int64_t value, bool rolling = false);
    std::int64_t target() const { return target_; }
    std::int64_t shownValue() const;
    void update(double dt);
    double getSpeed() const { return 60; }  // expected calls of update() per second
    // Detaches the label, whose text no longer changes afterwards.
    void release() { setText_ = nullptr; }

  private:
    static constexpr double ROLL_SECONDS = 0.8;

    explicit ScrollNumberWidgetContainer(std::function<void(const std::string&)> write)
        : setText_(std::move(write)) {}
    void updateLabel();

    std::function<void(const std::string&)> setText_;
    std::int64_t target_ = 0;
    double value_ = 0;
    double secondsLeft_ = 0;
};

}  // namespace host
