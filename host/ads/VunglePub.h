#pragma once

namespace host {

// How many videos in halls still bring the player chips today, and when the next one is ready.
class VunglePub {
  public:
    static VunglePub& sharedInstance();

    bool isVungleEnable() const { return true; }
    bool isInInterval() const { return getIntervalLeft() > 0; }
    int getIntervalLeft() const;  // seconds
    int getAdCount() const;       // left today
    void setPlayTime();           // a video has been watched now
};

}  // namespace host
