#include "Common/GameLog.h"

#include "host/platform/ScriptProxy.h"

namespace slots {

void printLogToDesktop(int level, int type, const std::string& text) {
    host::ScriptProxy::printLogToDesktopLogger(text, level, type);
}

}  // namespace slots
