#include "server/hall/Calendar.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "server/store/SavedValues.h"

namespace server {

double systemTime() {
    using namespace std::chrono;
    return duration<double>(system_clock::now().time_since_epoch()).count();
}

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
    tzset();  // reads the time zone again, as the player may have changed it
    const auto moment = static_cast<std::time_t>(std::floor(now));
    std::tm parts{};
    localtime_r(&moment, &parts);
    return parts;
}

namespace {

// Number of the player's local day, which begins at local midnight.
std::int64_t dayNumber(double now) {
    return static_cast<std::int64_t>(
        std::floor((now + static_cast<double>(localTime(now).tm_gmtoff)) / SECONDS_PER_DAY));
}

double startOfDay(std::int64_t day) {
    const double utcMidnight = static_cast<double>(day) * SECONDS_PER_DAY;
    double midnight = utcMidnight;
    for (int i = 0; i < 2; ++i)  // the second pass corrects for daylight saving time
        midnight = utcMidnight - static_cast<double>(localTime(midnight).tm_gmtoff);
    return midnight;
}

}  // namespace

double secondsLeft(double until, double now, double maxSeconds) {
    const double left = until - now;
    return left > 0 && left <= maxSeconds ? left : 0;
}

double RewardDay::left(const Timestamp& moment) const {
    constexpr double MAX_DAY_SECONDS = SECONDS_PER_DAY + 3600;  // the day on which daylight saving time ends
    return secondsLeft(endsAt_, moment.now, MAX_DAY_SECONDS);
}

bool RewardDay::isOver(const Timestamp& moment) const {
    const std::int64_t date = dayNumber(moment.wallClock);
    return date > latestDate_ || (date != date_ && left(moment) == 0);
}

void RewardDay::begin(const Timestamp& moment) {
    date_ = dayNumber(moment.wallClock);
    latestDate_ = std::max(latestDate_ + 1, date_);
    endsAt_ = moment.now + startOfDay(date_ + 1) - moment.wallClock;
}

double RewardDay::nextAt(const Timestamp& moment) const {
    const double endTime = moment.wallClock + left(moment);
    return std::min(startOfDay(latestDate_ + 1),
                    dayNumber(endTime) == date_ ? startOfDay(date_ + 1) : endTime);
}

Json RewardDay::toJson() const {
    return {{"date", date_}, {"newest", latestDate_}, {"endsAt", endsAt_}};
}

RewardDay RewardDay::fromJson(const Json& json, double date) {
    constexpr double MAX_DATE = 1e7;
    RewardDay day;
    day.date_ = static_cast<std::int64_t>(savedNumber(json, "date", date, MAX_DATE, -1));
    day.latestDate_ = savedNumber(json, "newest", day.date_, static_cast<std::int64_t>(MAX_DATE), -1);
    day.endsAt_ = saved(json, "endsAt", day.endsAt_);
    return day;
}

}  // namespace server
