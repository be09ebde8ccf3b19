#pragma once

#include <cstdint>
#include <string>

namespace host {

// Times are seconds since 1970, from the host's clock.
class TimeUtility {
  public:
    static std::int64_t getTimeStamp();
    static int diffDay(std::int64_t now, std::int64_t then);            // calendar days between
    static std::string getTimeStringFromSeconds(std::int64_t seconds);  // "12:05"
    static std::string getHourTimeStringFromSeconds(std::int64_t seconds,
                                                    bool withSeconds = true);  // "01:12:05", "12:05"
    static std::string getLocalDate(std::int64_t time);           // "12/30/26", as the device writes it
    static std::string getFormatedTimeString(std::int64_t time);  // one text for each day
};

}  // namespace host
