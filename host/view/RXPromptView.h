#pragma once

#include <string>

namespace host {

// A note that passes by itself after two seconds and blocks nothing.
class RXPromptView {
  public:
    enum Look { HAPPY = 1, UNHAPPY = 2, NOTE = 3 };

    static void show(const std::string& text, int look = NOTE);
};

}  // namespace host
