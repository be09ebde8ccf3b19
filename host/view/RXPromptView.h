#pragma once

#include <string>

namespace host {

// A note that passes by itself after two seconds and blocks nothing.
class RXPromptView {
  public:
    static void show(const std::string& text, int look = 3);
};

}  // namespace host
