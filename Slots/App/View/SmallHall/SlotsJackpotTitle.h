#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct SlotsMachineJackpot;

// Shows the value of a room jackpot. Values that are too long for the plate shrink.
void showJackpot(BitmapLabel& label, Chips value, float scale);

// The room jackpots of a machine, in the lobby or in a world. They keep rising between two updates from the
// server.
class SlotsJackpotTitle : public Node {
  public:
    enum class Layout { One, Three };

    explicit SlotsJackpotTitle(Layout layout) : layout_(layout) {}
    void init() override;
    void show(const SlotsMachineJackpot& jackpot);
    void update(double dt) override;

  private:
    struct Value {
        Ref<BitmapLabel> label;
        double chips = 0;
        double growth = 0;  // per second
    };

    void addValue();

    const Layout layout_;
    Ref<Node> sign_;
    std::vector<Value> values_;
};

}  // namespace slots
