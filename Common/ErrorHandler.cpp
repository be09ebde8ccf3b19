#include "Common/ErrorHandler.h"

#include <fmt/chrono.h>

#include <ctime>

#include "engine/base/ErrorHandler.h"
#include "engine/base/ThrowTrace.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

namespace {

void printLine(const std::string& text) {
    host::ScriptProxy::printLogToDesktopLogger(text, 0, 0);
}

}  // namespace

void installErrorHandler() {
    engine::setErrorHandler(handleScriptError);
}

void handleScriptError(const std::string& message) {
    const std::string separator(40, '-');
    const std::string trace = "stack traceback:" + engine::throwTrace();
    printLine(separator);
    printLine("SCRIPT ERROR: " + message + "\n");
    printLine(trace);
    printLine(separator);
    host::ScriptProxy::buglyReportScriptException(message, trace);
    host::ScriptProxy::uploadCrashLog(message, "script_error_message");
    host::ScriptProxy::uploadCrashLog(trace, "script_traceback");
    host::ScriptProxy::printDebugInfoOnScreen(
        fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::localtime(std::time(nullptr))) + "\n" + message + trace);
}

}  // namespace slots
