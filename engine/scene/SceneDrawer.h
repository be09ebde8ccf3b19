#pragma once

#include "engine/base/Geometry.h"

namespace engine {

class Canvas;
class Node;

// Walks the visible tree in drawing order and hands each node its place, colour and opacity.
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
