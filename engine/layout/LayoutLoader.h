#pragma once

#include <string>
#include <string_view>

#include "engine/base/JsonFwd.h"
#include "engine/scene/Node.h"

namespace engine {

// Builds a tree of widgets from a layout file: name.json, else name.csb (the same text inside), else nothing.
// The root is named after the file. Pictures and fonts whose names begin with "./" lie in the home folder, so
// that several can share one layout; without a home it is the layout's own folder.
Ref<Node> loadLayout(const std::string& nameWithoutEnding, const std::string& home = "");
Ref<Node> buildLayout(const Json& description, const std::string& source);

// Stands in for a layout that cannot be read: as large as the screen, and empty.
Ref<Node> createEmptyLayout();
// Puts an empty element where the layout lacks one, and reports it once. A button can be seen and pressed.
void addPlaceholder(Node& layout, const Ref<Node>& element, const std::string& missingName);

// An element that a page cannot do without. A person who edits layouts may forget one: the game goes on.
template <class T = Node>
Ref<T> need(Node& layout, std::string_view name) {
    if (auto found = layout.find<T>(name)) return found;
    auto element = create<T>();
    element->setName(std::string(name));  // found from now on
    addPlaceholder(layout, element, std::string(name));
    return element;
}

}  // namespace engine
