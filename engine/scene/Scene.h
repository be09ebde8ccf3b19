#pragma once

#include "engine/scene/Node.h"

namespace engine {

// The root node of everything on the screen except the director's overlay, as large as the screen.
class Scene : public Node {
  public:
    void init() override;
    // Creates the nodes with which the scene opens. Called before the scene enters: the previous scene stays
    // until the pictures of these nodes are loaded.
    virtual void prepare() {}
};

}  // namespace engine
