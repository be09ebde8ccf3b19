#pragma once

namespace host {

// An offer wall. None is installed.
class MediaTrackerManager {
  public:
    static void init() {}
    static void showOfferWall() {}
};

}  // namespace host
