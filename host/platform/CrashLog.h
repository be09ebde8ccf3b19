#pragma once

#include <map>
#include <string>

namespace host {

// The program's log and its reports of errors: files in the data folder, nothing is sent anywhere.
class CrashLog {
  public:
    explicit CrashLog(std::string folder);  // "" = nothing is written

    void write(const std::string& text, int level, int type);
    void putUserData(const std::string& key, const std::string& value) { userData_[key] = value; }
    void report(const std::string& key, const std::string& text);

  private:
    std::string folder_;
    std::map<std::string, std::string> userData_;  // travels with every report
};

}  // namespace host
