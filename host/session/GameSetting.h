#pragma once

#include <string>

namespace host {

// Server configuration that the program asks for while it starts from a themed world.
class GameSetting {
  public:
    static bool getIsServerConfigDownload();
    static bool needForceUpdate() { return false; }
    // Answered by DownloadServerFileDidFinishNotification, whether it was to be had or not.
    static void requestServerConfig();
    static std::string getServerAddress() { return "local"; }
};

}  // namespace host
