#include "server/hall/Calendar.h"

#include <algorithm>
#include <cmath>

namespace server {

namespace {

constexpr std::size_t REMEMBERED = 50;

}  // namespace

std::tm localTime(double now) {
    tzset();  // he may have travelled since the last call
    const auto moment = static_cast<std::time_t>(std::floor(now));
    std::tm parts{};
    localtime_r(&moment, &parts);
    return parts;
}

std::int64_t dayOf(double now) {
    return static_cast<std::int64_t>(std::floor((now + static_cast<double>(localTime(now).tm_gmtoff)) / DAY));
}

double midnightBefore(std::int64_t day) {
    const double there = static_cast<double>(day) * DAY;
    double midnight = there;
    for (int i = 0; i < 2; ++i)  // the first time finds the zone, the second whether it is summer there
        midnight = there - static_cast<double>(localTime(midnight).tm_gmtoff);
    return midnight;
}

double OncePerTime::next(double time) const {
    const auto keepsAway = [&](double taken) { return time > taken - before_ && time < taken + after_; };
    while (true) {
        const auto found = std::ranges::find_if(taken_, keepsAway);
        if (found == taken_.end()) return time;
        time = *found + after_;
    }
}

void OncePerTime::take(double time) {
    taken_.push_back(time);
    if (taken_.size() > REMEMBERED) taken_.erase(taken_.begin());
}

}  // namespace server
