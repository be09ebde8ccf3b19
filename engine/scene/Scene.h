#pragma once

#include "engine/scene/Node.h"

namespace engine {

// The root of what is on screen; as large as the screen.
class Scene : public Node {
  public:
    void init() override;
};

}  // namespace engine
