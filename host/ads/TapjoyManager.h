#pragma once

namespace host {

// An offer wall. None is installed.
class TapjoyManager {
  public:
    static void init() {}
    static void showOfferWall() {}
};

}  // namespace host
