#pragma once

#include "engine/scene/Node.h"

namespace host {

class ScrollNumberWidgetContainer;

// Shows the player's chips and gems on the labels "chips" and "gems" of a layout, both optional. Follows the
// player's record, without chips that are still hidden (SessionManager::hideChips). The owner adds it to the
// layout.
class PlayerCounters : public engine::Node {
  public:
    enum class Mode { Rolling, Immediate };  // how the numbers change
    explicit PlayerCounters(const engine::Node& layout, Mode mode = Mode::Rolling);
    void init() override { scheduleUpdate(); }
    void update(double dt) override;

  private:
    void updateTargets(bool rolling);

    engine::Ref<ScrollNumberWidgetContainer> chips_;
    engine::Ref<ScrollNumberWidgetContainer> gems_;
    Mode mode_;
};

}  // namespace host
