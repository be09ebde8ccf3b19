#include "engine/base/Log.h"

#include <array>
#include <cstdio>
#include <mutex>
#include <unordered_set>
#include <utility>

namespace engine {
namespace {
struct State {
    std::recursive_mutex mutex;  // pictures from the web are read on another thread; a sink may log itself
    Log::Sink sink;
    std::unordered_set<std::string> reported;
    int errors = 0;
};

State& state() {
    static State only;
    return only;
}

void toStandardError(LogLevel level, std::string_view text) {
    static constexpr std::array NAMES{"error", "call", "message", "info", "test"};
    std::fprintf(stderr, "%s: %.*s\n", NAMES[static_cast<std::size_t>(level)], static_cast<int>(text.size()),
                 text.data());
}
}  // namespace

void Log::write(LogLevel level, std::string_view text) {
    const std::lock_guard lock(state().mutex);
    if (level == LogLevel::Error) ++state().errors;
    if (state().sink) {
        state().sink(level, text);
    } else {
        toStandardError(level, text);
    }
}

void Log::errorOnce(const std::string& text) {
    const std::lock_guard lock(state().mutex);
    if (state().reported.insert(text).second) error(text);
}

int Log::errorCount() {
    const std::lock_guard lock(state().mutex);
    return state().errors;
}

void Log::reset() {
    const std::lock_guard lock(state().mutex);
    state().errors = 0;
    state().reported.clear();
}

void Log::setSink(Sink sink) {
    const std::lock_guard lock(state().mutex);
    state().sink = std::move(sink);
}

}  // namespace engine
