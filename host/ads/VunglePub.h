#pragma once

namespace host {

// Rewarded videos in halls: how many are left today, and the cooldown between two of them.
class VunglePub {
  public:
    static VunglePub& sharedInstance();

    bool isVungleEnable() const { return true; }
    bool isInInterval() const { return getIntervalLeft() > 0; }
    int getIntervalLeft() const;  // seconds until the next video
    int getAdCount() const;       // left today
    void setPlayTime();           // starts the cooldown
};

}  // namespace host
