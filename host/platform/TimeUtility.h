#pragma once

#include <cstdint>
#include <string>

namespace host {

// Times in seconds since 1970 by the host's clock, and durations in seconds.
class TimeUtility {
  public:
    static std::int64_t getTimeStamp();
    static int diffDay(std::int64_t now, std::int64_t then);            // in calendar days
    static std::string getTimeStringFromSeconds(std::int64_t seconds);  // "12:05"
    // Returns "01:12:05", or "12:05" for less than an hour.
    static std::string getHourTimeStringFromSeconds(std::int64_t seconds);
    static std::string getLocalDate(std::int64_t time);            // "12/30/26"
    static std::string getFormattedTimeString(std::int64_t time);  // "2026-12-30"
};

}  // namespace host
