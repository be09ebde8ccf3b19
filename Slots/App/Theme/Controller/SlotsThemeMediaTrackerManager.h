#pragma once

namespace slots {

// The offer wall of the running edition.
class SlotsThemeMediaTrackerManager {
  public:
    static bool getVisible();  // the host has one
    static void showMediaTrackerView();
};

}  // namespace slots
