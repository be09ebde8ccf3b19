#pragma once

#include <string>

namespace host {

// An offer wall, where players are given chips for trying what others advertise.
class MediaTrackerManager {
  public:
    // What it leaves free at the edges of the screen.
    struct Margins {
        int left = 0, top = 0, right = 0, bottom = 0;
    };

    static void showMediaTrackerView(const std::string& userId, int appId, const Margins& margins);
};

}  // namespace host
