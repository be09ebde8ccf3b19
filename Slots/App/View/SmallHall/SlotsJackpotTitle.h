#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

struct SlotsMachineJackpot;

// The value of a room jackpot. In worlds it may have more digits than its plate was made for.
void showJackpot(BitmapLabel& label, Chips value, float scale);

// The room jackpots over a machine's tile. Between two reports of the server they go on rising.
class SlotsJackpotTitle : public Node {
  public:
    enum class Layout { One, Three };

    explicit SlotsJackpotTitle(Layout layout) : layout_(layout) {}
    void init() override;
    void show(const SlotsMachineJackpot& jackpot);
    void tick(double dt);

  private:
    struct Value {
        Ref<BitmapLabel> label;
        double chips = 0;
        double growth = 0;  // a second
    };

    void addValue();

    const Layout layout_;
    Ref<Node> sign_;
    std::vector<Value> values_;
};

}  // namespace slots
