#pragma once

namespace slots {

// The offer wall of the running edition. Nothing on the screen leads there as long as no edition shows one.
class SlotsThemeMediaTrackerManager {
  public:
    static void showMediaTrackerView();
};

}  // namespace slots
