#include "engine/scene/SceneDrawer.h"

#include "engine/graphics/Canvas.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {
Color multiply(Color a, Color b) {
    const auto part = [](int x, int y) { return static_cast<std::uint8_t>(x * y / 255); };
    return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}
}  // namespace

void SceneDrawer::draw(Node& root) {
    drawNode(root, {{}, WHITE, 1});
}

void SceneDrawer::drawNode(Node& node, const InheritedState& inherited) {
    if (!node.visible_) return;
    const Transform transform = inherited.transform * node.localTransform();
    const Color color = inherited.color == WHITE ? node.color_ : multiply(inherited.color, node.color_);
    const float opacity = inherited.opacity * static_cast<float>(node.opacity_) / 255;

    const auto& children = node.children_;
    if (children.empty()) {  // fast path for most nodes
        canvas_.setTransform(transform);
        canvas_.setTint(color, opacity);
        node.draw(canvas_);
        return;
    }

    const InheritedState childState{transform, node.cascadeColor_ ? color : WHITE,
                                    node.cascadeOpacity_ ? opacity : 1};
    auto child = children.begin();
    const auto drawChildren = [&](auto accepts) {
        if (child == children.end() || !accepts(**child)) return;
        if (node.clips_) {
            canvas_.setTransform(transform);
            node.openClip(canvas_);
        }
        for (; child != children.end() && accepts(**child); ++child) {
            if (!(*child)->isPending_) drawNode(**child, childState);
        }
        if (node.clips_) {
            canvas_.setTransform(transform);
            node.closeClip(canvas_);
        }
    };

    drawChildren([](const Node& each) { return each.z_ < 0; });
    canvas_.setTransform(transform);
    canvas_.setTint(color, opacity);
    node.draw(canvas_);
    drawChildren([](const Node&) { return true; });
}

}  // namespace engine
