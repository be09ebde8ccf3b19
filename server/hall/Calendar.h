#pragma once

#include <ctime>
#include <vector>

#include "server/Protocol.h"

namespace server {

inline constexpr double DAY = 86400;  // seconds

// What the player's clock and calendar show, where he is now.
std::tm localTime(double now);
// The number of the day there. It begins at his midnight.
std::int64_t dayOf(double now);
double midnightBefore(std::int64_t day);

// Presents that come once a day or once an hour. No time gives them twice, however often it comes back
// because the player's clock was set back, or because he has flown west. A clock that was wrong by years
// leaves nobody waiting when it is right again.
//
//     if (wheel.next(today) > today) return;  // it has been turned
//     wheel.take(today);
class OncePerTime {
  public:
    // Each present keeps the next one away for so long. It does the same to those before it, for `before`:
    // there is nothing to catch up on with a clock that was set back.
    OncePerTime(double after, double before) : after_(after), before_(before) {}

    double next(double time) const;  // `time` itself, when a present is due then
    void take(double time);

    const std::vector<double>& taken() const { return taken_; }

  private:
    double after_, before_;
    std::vector<double> taken_;  // the last ones, the newest at the end
};

}  // namespace server
