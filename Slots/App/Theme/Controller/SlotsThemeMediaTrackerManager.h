#pragma once

namespace slots {

// Opens the offer wall of the running edition.
class SlotsThemeMediaTrackerManager {
  public:
    static void showMediaTrackerView();
};

}  // namespace slots
