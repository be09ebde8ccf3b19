#pragma once

#include <ctime>

#include "server/Protocol.h"

namespace server {

inline constexpr double SECONDS_PER_DAY = 86400;  // seconds

// Seconds until a time. None where more than `maxSeconds` are left: somebody has set his clock back, and
// nobody waits, or profits, longer than usual for that.
double secondsLeft(double until, double now, double maxSeconds);

// Seconds that have passed on this device, its sleep included, whatever happened to its clock.
double systemUptime();

struct Timestamp {
    double now = 0;        // seconds. They pass evenly, whatever happens to the player's clock
    double wallClock = 0;  // what that shows
};

// What the player's clock and calendar show, where he is now.
std::tm localTime(double now);

// The day whose presents the player has. A later one than ever by his calendar brings new ones. An earlier
// one, because his clock was set back or because he has flown west, does so when the last would have been
// over anyway: nobody is paid for turning his clock to and fro, and one that was wrong by years leaves nobody
// waiting.
class RewardDay {
  public:
    bool isOver(const Timestamp& moment) const;
    void begin(const Timestamp& moment);
    double nextAt(const Timestamp& moment) const;  // what the player's clock will show then

    Json toJson() const;
    static RewardDay fromJson(const Json& json, double date);  // as earlier versions knew it

  private:
    double left(const Timestamp& moment) const;  // seconds, however the clock is set

    std::int64_t date_ = -1;  // that his calendar showed
    // Up to which he has had presents: an earlier date that brings some stands for the next one.
    std::int64_t latestDate_ = -1;
    double endsAt_ = 0;  // in seconds that pass evenly
};

}  // namespace server
