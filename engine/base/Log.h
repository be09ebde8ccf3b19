#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Error, Call, Message, Info, Test };

// One sink for the whole program. Errors are counted, so that a play by script can insist on none.
class Log {
  public:
    using Sink = std::function<void(LogLevel, std::string_view)>;

    static void write(LogLevel level, std::string_view text);
    static void error(std::string_view text) { write(LogLevel::Error, text); }
    // The same text is written once however often it is reported: a missing picture is asked for every frame.
    static void errorOnce(const std::string& text);
    static int errorCount();
    // Errors that begin so are written but not counted: they tell of others' refusals, not of our mistakes.
    static void excludeFromCount(std::string_view prefix);
    static void reset();
    static void setSink(Sink sink);  // empty: errors go to standard error
};

}  // namespace engine
