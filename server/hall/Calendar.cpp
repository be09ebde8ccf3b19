#include "server/hall/Calendar.h"

#include <algorithm>
#include <cmath>

#include "server/store/SavedValues.h"

namespace server {

double systemUptime() {
#ifdef CLOCK_BOOTTIME
    constexpr auto CLOCK = CLOCK_BOOTTIME;
#else
    constexpr auto CLOCK = CLOCK_MONOTONIC;
#endif
    timespec time{};
    clock_gettime(CLOCK, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

std::tm localTime(double now) {
    tzset();  // he may have travelled since the last call
    const auto moment = static_cast<std::time_t>(std::floor(now));
    std::tm parts{};
    localtime_r(&moment, &parts);
    return parts;
}

namespace {

// The number of the player's day, where he is now. It begins at his midnight.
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

}  // namespace

double secondsLeft(double until, double now, double most) {
    const double left = until - now;
    return left > 0 && left <= most ? left : 0;
}

double PresentDay::left(const Moment& moment) const {
    constexpr double LONGEST = DAY + 3600;  // when summer ends
    return secondsLeft(endsAt_, moment.now, LONGEST);
}

bool PresentDay::isOver(const Moment& moment) const {
    const std::int64_t date = dayOf(moment.clock);
    return date > newest_ || (date != date_ && left(moment) == 0);
}

void PresentDay::begin(const Moment& moment) {
    date_ = dayOf(moment.clock);
    newest_ = std::max(newest_ + 1, date_);
    endsAt_ = moment.now + midnightBefore(date_ + 1) - moment.clock;
}

double PresentDay::nextAt(const Moment& moment) const {
    const double passed = moment.clock + left(moment);
    return std::min(midnightBefore(newest_ + 1), dayOf(passed) == date_ ? midnightBefore(date_ + 1) : passed);
}

Json PresentDay::toJson() const {
    return {{"date", date_}, {"newest", newest_}, {"endsAt", endsAt_}};
}

PresentDay PresentDay::fromJson(const Json& json, double date) {
    constexpr double LATEST = 1e7;
    PresentDay day;
    day.date_ = static_cast<std::int64_t>(savedNumber(json, "date", date, LATEST, -1));
    day.newest_ = savedNumber(json, "newest", day.date_, static_cast<std::int64_t>(LATEST), -1);
    day.endsAt_ = saved(json, "endsAt", day.endsAt_);
    return day;
}

}  // namespace server
