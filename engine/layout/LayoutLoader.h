#pragma once

#include <string>

#include "engine/base/JsonFwd.h"
#include "engine/scene/Node.h"

namespace engine {

// Builds a tree of widgets from a layout file: name.json, else name.csb (the same text inside), else nothing.
Ref<Node> loadLayout(const std::string& nameWithoutEnding);
Ref<Node> buildLayout(const Json& description, const std::string& source);

}  // namespace engine
