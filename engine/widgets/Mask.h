#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

struct SpriteFrame;

// Shows its children only where a picture is opaque; the picture itself is not drawn. For shapes that a
// clipping panel cannot give: a panel costs nothing, a mask three draw calls.
class Mask : public Node {
  public:
    explicit Mask(const std::string& picture);  // a missing one hides nothing

    void openClip(Canvas& canvas) override;
    void closeClip(Canvas& canvas) override;

  private:
    std::shared_ptr<const SpriteFrame> picture_;
};

}  // namespace engine
