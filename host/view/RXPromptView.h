#pragma once

#include <string>

namespace host {

// Short message that blocks nothing and disappears after two seconds.
class RXPromptView {
  public:
    enum Look { HAPPY = 1, UNHAPPY = 2, NOTE = 3 };

    static void show(const std::string& text, int look = NOTE);
};

}  // namespace host
