#pragma once

#include "engine/scene/Node.h"

namespace engine {

// The root of what is on screen; as large as the screen.
class Scene : public Node {
  public:
    void init() override;
    // Makes what it opens with, before it enters: the scene before it stays until the pictures of that are
    // there.
    virtual void prepare() {}
};

}  // namespace engine
