#pragma once

#include <fmt/format.h>

#include <string>
#include <utility>

namespace slots {

// Passes a line to the host's log.
void printLogToDesktop(int level, int type, const std::string& text);

template <class... Args>
void printGameErrorLog(fmt::format_string<Args...> format, Args&&... args) {
    printLogToDesktop(0, 6, fmt::format(format, std::forward<Args>(args)...));
}
// Prefix of log lines about failed spins. engine::Log::errorCount() leaves them out.
inline constexpr const char* SPIN_ERROR = "[spin error!]";
template <class... Args>
void printSpinErrorLog(fmt::format_string<Args...> format, Args&&... args) {
    printGameErrorLog("{} {}", SPIN_ERROR, fmt::format(format, std::forward<Args>(args)...));
}
// Logs a call of a method, for example when a screen is created, entered or left.
template <class... Args>
void printAppStateFunctionCallLog(fmt::format_string<Args...> format, Args&&... args) {
    printLogToDesktop(1, 0, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void printAppStateMessage(fmt::format_string<Args...> format, Args&&... args) {
    printLogToDesktop(2, 0, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void printGameLog(fmt::format_string<Args...> format, Args&&... args) {
    printLogToDesktop(3, 5, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void printTestMessage(fmt::format_string<Args...> format, Args&&... args) {
    printLogToDesktop(4, 7, fmt::format(format, std::forward<Args>(args)...));
}

}  // namespace slots
