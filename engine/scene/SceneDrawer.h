#pragma once

#include "engine/base/Geometry.h"

namespace engine {

class Canvas;
class Node;

// Draws the visible nodes of a tree in drawing order, each with its transform, colour and opacity.
class SceneDrawer {
  public:
    explicit SceneDrawer(Canvas& canvas) : canvas_(canvas) {}
    void draw(Node& root);

  private:
    struct InheritedState {
        Transform transform;
        Color color;
        float opacity;
    };
    void drawNode(Node& node, const InheritedState& inherited);

    Canvas& canvas_;
};

}  // namespace engine
