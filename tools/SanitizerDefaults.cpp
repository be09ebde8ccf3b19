// Functions that configure the sanitizers. Linked into every program that is built with sanitizers.
#include <dlfcn.h>

extern "C" {

const char* __lsan_default_suppressions();

// Lists libraries whose memory is not reported as a leak, because they keep it until the program ends.
const char* __lsan_default_suppressions() {
    return "leak:libSDL2\nleak:libgallium\nleak:_dri.so\nleak:nvidia\nleak:libdbus-1\nleak:libglib-2.0\n"
           "leak:libfontconfig";
}

// Replaces the system's function, so that all libraries stay loaded: the leak checker can't name functions of
// unloaded ones.
int dlclose(void*) noexcept {
    return 0;
}
}
