#pragma once

namespace slots {

// The offer wall of the running edition.
class SlotsThemeMediaTrackerManager {
  public:
    static void showMediaTrackerView();
};

}  // namespace slots
