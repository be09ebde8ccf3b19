#pragma once

#include <string>

namespace host {

// Short message that blocks nothing. It disappears after two seconds, or later if the text is long.
class RXPromptView {
  public:
    enum Look { HAPPY = 1, UNHAPPY = 2, NOTE = 3 };

    static void show(const std::string& text, int look = NOTE);
};

}  // namespace host
