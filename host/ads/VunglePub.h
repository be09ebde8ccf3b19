#pragma once

#include "host/SharedInstance.h"

namespace host {

// Rewarded videos: their cooldown, and how many are left today in halls.
class VunglePub : public SharedInstance<VunglePub> {
  public:
    bool isVungleEnable() const { return true; }
    bool isInInterval() const { return getIntervalLeft() > 0; }
    int getIntervalLeft() const;  // seconds until the next video
    int getAdCount() const;       // left today in halls
    void setPlayTime();           // starts the cooldown
};

}  // namespace host
