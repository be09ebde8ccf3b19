#pragma once

#include <optional>

#include "engine/scene/Node.h"

namespace engine {

// A box, with or without a colour. With touch on it takes every touch inside, also when it shows nothing, and
// so covers what lies below.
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
