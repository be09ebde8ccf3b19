#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <unordered_set>
#include <utility>

namespace engine {
namespace {
struct State {
    std::recursive_mutex mutex;  // other threads log, too; errorOnce() calls write()
    Log::Sink sink;
    std::unordered_set<std::string> reported;
    std::string uncountedPrefix;  // empty: all errors count
    int errors = 0;
};

State& state() {
    static State instance;
    return instance;
}

}  // namespace

void Log::write(LogLevel level, std::string_view text) {
    const std::lock_guard lock(state().mutex);
    const bool isUncounted = !state().uncountedPrefix.empty() && text.starts_with(state().uncountedPrefix);
    if (level == LogLevel::Error && !isUncounted) ++state().errors;
    if (state().sink) {
        state().sink(level, text);
    } else if (level == LogLevel::Error) {
        std::fprintf(stderr, "error: %.*s\n", static_cast<int>(text.size()), text.data());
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

void Log::excludeFromCount(std::string_view prefix) {
    const std::lock_guard lock(state().mutex);
    state().uncountedPrefix = prefix;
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
