#pragma once

#include <string>

namespace host {

// Placeholder for an offer wall, where players would get chips for trying advertised products.
class MediaTrackerManager {
  public:
    // Space to leave free at the edges of the screen.
    struct Margins {
        int left = 0, top = 0, right = 0, bottom = 0;
    };

    static void showMediaTrackerView(const std::string& userId, int appId, const Margins& margins);
};

}  // namespace host
