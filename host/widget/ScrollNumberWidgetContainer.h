#pragma once

#include <cstdint>

#include "engine/widgets/Label.h"

namespace host {

// Changes the number on its parent, a label, to a target value, at once or by counting. Counting happens only
// in update(), so a target that is replaced within the same tick is never visible.
class ScrollNumberWidgetContainer : public engine::Node {
  public:
    static engine::Ref<ScrollNumberWidgetContainer> create(const engine::Ref<engine::Label>& label) {
        return label->add(engine::create<ScrollNumberWidgetContainer>());
    }
    void init() override { scheduleUpdate(); }
    void update(double dt) override;

    void setTarget(std::int64_t value, bool rolling = false);
    std::int64_t target() const { return target_; }
    std::int64_t shownValue() const;

  private:
    static constexpr double ROLL_SECONDS = 0.8;

    void updateLabel();

    std::int64_t target_ = 0;
    double value_ = 0;
    double secondsLeft_ = 0;
};

}  // namespace host
