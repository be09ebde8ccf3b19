#pragma once

#include <map>
#include <set>
#include <string>

#include "host/SharedInstance.h"

namespace host {

// Writes error reports to "errors.log" in the data folder; none are sent. An older file is kept as
// "errors.old.log".
class CrashLog : public SharedInstance<CrashLog> {
  public:
    explicit CrashLog(const std::string& folder);  // "" = nothing is written

    void putUserData(const std::string& key, const std::string& value) { userData_[key] = value; }
    // Writes each report only once, as an error can repeat in every tick.
    void report(const std::string& key, const std::string& text);

  private:
    std::string file_;
    std::set<std::string> reported_;
    std::map<std::string, std::string> userData_;  // added to every report
};

}  // namespace host
