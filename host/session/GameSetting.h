#pragma once

#include <string>

namespace host {

// Server configuration that the program requests when it starts in a themed world.
class GameSetting {
  public:
    static bool getIsServerConfigDownload();
    static bool needForceUpdate() { return false; }
    // Posts DownloadServerFileDidFinishNotification when finished, successful or not.
    static void requestServerConfig();
    static std::string getServerAddress() { return "local"; }
};

}  // namespace host
