#include "host/platform/TimeUtility.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <ctime>

#include "host/HostContext.h"
#include "server/hall/Calendar.h"

namespace host {

namespace {

// Returns noon of the same day, because changes of daylight saving time never move noon to another day.
std::int64_t noonOf(std::int64_t time) {
    std::tm day = server::localTime(static_cast<double>(time));
    day.tm_hour = 12;
    day.tm_min = day.tm_sec = 0;
    day.tm_isdst = -1;
    return static_cast<std::int64_t>(std::mktime(&day));
}

}  // namespace

std::int64_t TimeUtility::getTimeStamp() {
    return static_cast<std::int64_t>(HostContext::get().now());
}

int TimeUtility::diffDay(std::int64_t now, std::int64_t then) {
    const double days = static_cast<double>(noonOf(now) - noonOf(then)) / 86400.0;
    return static_cast<int>(days < 0 ? days - 0.5 : days + 0.5);
}

std::string TimeUtility::getTimeStringFromSeconds(std::int64_t seconds) {
    seconds = std::max<std::int64_t>(0, seconds);
    return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

std::string TimeUtility::getHourTimeStringFromSeconds(std::int64_t seconds) {
    if (seconds < 3600) return getTimeStringFromSeconds(seconds);
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string TimeUtility::getFormattedTimeString(std::int64_t time) {
    const std::tm day = server::localTime(static_cast<double>(time));
    return fmt::format("{:04}-{:02}-{:02}", day.tm_year + 1900, day.tm_mon + 1, day.tm_mday);
}

std::string TimeUtility::getLocalDate(std::int64_t time) {
    const std::tm day = server::localTime(static_cast<double>(time));
    std::array<char, 64> text{};
    return {text.data(), std::strftime(text.data(), text.size(), "%x", &day)};
}

}  // namespace host
