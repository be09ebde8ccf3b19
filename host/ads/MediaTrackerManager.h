#pragma once

#include <string>

namespace host {

// An offer wall. None is installed.
class MediaTrackerManager {
  public:
    static void showMediaTrackerView(const std::string& /*userId*/, int /*appId*/) {}
};

}  // namespace host
