#pragma once

#include <map>
#include <string>

namespace host {

// Reports of errors: "errors.log" in the data folder, nothing is sent anywhere. Those of the play before stay
// as "errors.old.log".
class CrashLog {
  public:
    explicit CrashLog(const std::string& folder);  // "" = nothing is written

    void putUserData(const std::string& key, const std::string& value) { userData_[key] = value; }
    void report(const std::string& key, const std::string& text);

  private:
    std::string file_;
    std::map<std::string, std::string> userData_;  // goes with every report
};

}  // namespace host
