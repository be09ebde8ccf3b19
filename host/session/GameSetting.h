#pragma once

#include <string>

namespace host {

// Server configuration that the program asks for while it starts from a themed world.
class GameSetting {
  public:
    static bool getIsServerConfigDownload();
    static bool needForceUpdate() { return false; }
    static void requestServerConfig();  // answered by DownloadServerFileDidFinishNotification
    static std::string getServerAddress() { return "local"; }
};

}  // namespace host
