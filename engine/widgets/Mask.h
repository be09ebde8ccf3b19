#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

namespace engine {

struct SpriteFrame;

// Shows its children only where a picture is opaque. The picture itself is not drawn. A mask can take extra
// draw calls, a clipping panel takes none, so use masks only for shapes other than boxes.
class Mask : public Node {
  public:
    explicit Mask(const std::string& picture);  // a missing picture hides nothing

    void openClip(Canvas& canvas) override;
    void closeClip(Canvas& canvas) override;

  private:
    std::shared_ptr<const SpriteFrame> picture_;
};

}  // namespace engine
