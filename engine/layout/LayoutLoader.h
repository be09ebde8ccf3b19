#pragma once

#include <string>
#include <string_view>

#include "engine/base/JsonFwd.h"
#include "engine/scene/Node.h"

namespace engine {

// Builds a tree of widgets from name.json or else name.csb, which is also JSON. Returns null if the file
// cannot be read. The root is named after the file. Names of pictures and fonts that begin with "./" are
// relative to `home`, so that several folders can share a layout; the default is the layout's own folder.
Ref<Node> loadLayout(const std::string& nameWithoutEnding, const std::string& home = "");
Ref<Node> buildLayout(const Json& description, const std::string& source);

// Returns an empty node as large as the screen, to replace a layout that cannot be read.
Ref<Node> createEmptyLayout();
// Adds an empty element that the layout lacks. Buttons get a visible shape.
void addPlaceholder(Node& layout, const Ref<Node>& element, const std::string& missingName);

// Returns an element that a page requires. If the layout lacks it, a placeholder is added, and the game goes
// on.
template <class T = Node>
Ref<T> need(Node& layout, std::string_view name) {
    if (auto found = layout.find<T>(name)) return found;
    auto element = create<T>();
    element->setName(std::string(name));  // so that the next call finds it
    addPlaceholder(layout, element, std::string(name));
    return element;
}

}  // namespace engine
