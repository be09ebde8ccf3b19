#pragma once

#include <optional>

#include "engine/scene/Node.h"

namespace engine {

// A box with an optional colour. If touch is enabled, it takes all touches inside, even without a colour, and
// so protects the nodes below it.
class Panel : public Node {
  public:
    Panel() = default;
    explicit Panel(Size size);
    Panel(Size size, Color fill);

    void setFill(std::optional<Color> fill) { fill_ = fill; }
    void draw(Canvas& canvas) override;

  private:
    std::optional<Color> fill_;
};

}  // namespace engine
