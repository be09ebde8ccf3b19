/*
 * Records the call stack when an exception is thrown and turns it into text on request. The
 * replacement for `__cxa_throw` fills the throwing thread's `lastTrace` with bare addresses, and
 * `throwTrace` later has `describe` look up their names. A later throw on the same thread
 * overwrites the trace.
 */
#include "engine/base/ThrowTrace.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <array>
#include <cstdint>
#include <cstdlib>
#include <memory>
#include <sstream>

namespace engine {
namespace {

struct Trace {
    std::array<void*, 64> frames{};
    int count = 0;
};
thread_local Trace lastTrace;

std::string describe(void* frame) {
    Dl_info place{};
    std::ostringstream text;
    if (!dladdr(frame, &place)) {
        text << frame;
    } else if (place.dli_sname) {
        int failed = 0;
        // `__cxa_demangle` allocates with malloc, hence `free`. Names of C functions cannot be
        // demangled and are printed as they are.
        const std::unique_ptr<char, void (*)(void*)> name(
            abi::__cxa_demangle(place.dli_sname, nullptr, nullptr, &failed), std::free);
        text << (failed ? place.dli_sname : name.get());
    } else {
        // The offset within the library stays the same between runs, unlike the address.
        const auto offset = static_cast<char*>(frame) - static_cast<char*>(place.dli_fbase);
        text << place.dli_fname << "+0x" << std::hex << offset;
    }
    return text.str();
}

}  // namespace

std::string throwTrace() {
    std::string text;
    // Frame 0 is `traceThrow` itself.
    constexpr int OWN_FRAMES = 1;
    for (int i = OWN_FRAMES; i < lastTrace.count; ++i) {
        text += "\n\t" + describe(lastTrace.frames[static_cast<std::size_t>(i)]);
    }
    return text;
}

}  // namespace engine

// Replaces the runtime's __cxa_throw, which throws new exceptions: records the call stack and calls the
// original.
extern "C" [[noreturn]] void traceThrow(void* thrown, void* type,
                                        void (*destroy)(void*)) __asm__("__cxa_throw");
void traceThrow(void* thrown, void* type, void (*destroy)(void*)) {
    using Throw = void (*)(void*, void*, void (*)(void*));
    // RTLD_NEXT skips this definition, which would otherwise call itself.
    static const auto originalThrow = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    engine::lastTrace.count =
        backtrace(engine::lastTrace.frames.data(), static_cast<int>(engine::lastTrace.frames.size()));
    originalThrow(thrown, type, destroy);
    std::abort();  // never reached
}
