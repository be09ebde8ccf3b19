#pragma once

namespace host {

// Offer wall that this host doesn't have.
class TapjoyManager {
  public:
    static void requestTapjoyConnect() {}
};

}  // namespace host
