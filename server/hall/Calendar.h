#pragma once

#include <ctime>

#include "server/Protocol.h"

namespace server {

inline constexpr double SECONDS_PER_DAY = 86400;

// Returns the seconds until a time, 0 if it is over. Also returns 0 if more than `maxSeconds` are left: then
// a clock was set back, which must neither delay nor prolong anything.
double secondsLeft(double until, double now, double maxSeconds);

// Returns the seconds since 1970.
double systemTime();
// Returns the seconds since the device started, sleep included; clock changes do not affect them.
double systemUptime();

struct Timestamp {
    double now = 0;        // steady time in seconds; follows the player's clock only while the game is closed
    double wallClock = 0;  // the player's clock
};

// Converts to the date and time of the player's current time zone.
std::tm localTime(double now);

// The day whose rewards the player has. A date later than those that count as rewarded brings new rewards at
// once. An earlier date (clock set back, or a flight west) brings them only when the current day would have
// ended anyway, so that a clock that was years ahead does not block the rewards.
class RewardDay {
  public:
    bool isOver(const Timestamp& moment) const;
    void begin(const Timestamp& moment);
    double nextAt(const Timestamp& moment) const;  // wall-clock time of the next rewards

    Json toJson() const;
    // `date` replaces a missing date: files of earlier versions store it elsewhere.
    static RewardDay fromJson(const Json& json, double date);

  private:
    double left(const Timestamp& moment) const;  // seconds, independent of the wall clock

    std::int64_t date_ = -1;  // local date on which the rewards came
    // Latest date that counts as rewarded. Each new day raises it by one at least, even if the clock shows an
    // earlier date.
    std::int64_t latestDate_ = -1;
    double endsAt_ = 0;  // steady time
};

}  // namespace server
