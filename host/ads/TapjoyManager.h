#pragma once

namespace host {

// An offer wall. None is installed.
class TapjoyManager {
  public:
    static void requestTapjoyConnect() {}
};

}  // namespace host
