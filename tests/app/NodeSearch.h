#pragma once

#include <algorithm>
#include <string>

#include "engine/base/ClassName.h"
#include "engine/scene/Director.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"

namespace app {

// Whether the node has this name, text, picture or class.
inline bool matchesNode(const engine::Node& node, const std::string& wanted) {
    const auto* label = dynamic_cast<const engine::Label*>(&node);
    const auto* sprite = dynamic_cast<const engine::Sprite*>(&node);
    return node.name() == wanted || (label && label->text() == wanted) ||
           (sprite && sprite->picture() == wanted) || engine::className(typeid(node)) == wanted;
}

// Whether the node or one of its descendants matches, is visible, and lies within the width of the screen.
inline bool isNodeShown(const engine::Node& node, const std::string& wanted) {
    if (!node.visible()) return false;
    const engine::Point middle = node.toWorld(node.size().center());
    const bool isInView = middle.x >= 0 && middle.x < engine::Director::current()->screen().width;
    return (isInView && matchesNode(node, wanted)) ||
           std::ranges::any_of(node.children(),
                               [&](const auto& child) { return isNodeShown(*child, wanted); });
}

}  // namespace app
