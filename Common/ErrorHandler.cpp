#include "Common/ErrorHandler.h"

#include <execinfo.h>
#include <fmt/chrono.h>

#include <cstdlib>
#include <ctime>
#include <memory>

#include "engine/base/Guard.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

namespace {

// The calls that led here, one a line, without the handler's own frames.
std::string stackTrace(int ownFrames) {
    void* frames[64];
    const int count = backtrace(frames, 64);
    const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(frames, count), &std::free);
    std::string trace = "stack traceback:";
    for (int at = ownFrames; names && at < count; ++at) trace += std::string("\n\t") + names.get()[at];
    return trace;
}

void printLine(const std::string& text) {
    host::ScriptProxy::printLogToDesktopLogger(text, 0, 0);
}

}  // namespace

void installErrorHandler() {
    engine::setErrorHandler(handleScriptError);
}

void handleScriptError(const std::string& message) {
    const std::string separator(40, '-');
    const std::string trace = stackTrace(2);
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
