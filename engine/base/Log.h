#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogLevel { Error, Call, Message, Info, Test };

// The log of the whole program, with one sink. Counts errors, so that scripted plays can require none.
class Log {
  public:
    using Sink = std::function<void(LogLevel, std::string_view)>;

    static void write(LogLevel level, std::string_view text);
    static void error(std::string_view text) { write(LogLevel::Error, text); }
    // Logs the same text only once, for errors that would repeat every frame, like a missing picture.
    static void errorOnce(const std::string& text);
    static int errorCount();
    // Excludes errors with this prefix from the count: refusals by the server are no faults of the game.
    static void excludeFromCount(std::string_view prefix);
    static void reset();
    static void setSink(Sink sink);  // empty: errors are written to standard error
};

}  // namespace engine
