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
    // A tree that stands on no scene any more, at another place and as a whole as faint as that.
    void draw(Node& root, const Transform& place, float strength);

  private:
    struct Look {
        Transform place;
        Color color;
        float opacity;
        float strength;  // reaches everything, whether or not a node hands its opacity down
    };
    void drawNode(Node& node, const Look& inherited);

    Canvas& canvas_;
};

}  // namespace engine
