// Linked into every program that is built with sanitizers, which call these functions.
#include <dlfcn.h>

extern "C" {

const char* __lsan_default_suppressions();

// Memory that libraries keep until the end is no leak of ours: those of the window and the desktop, the
// driver that draws, with a graphics card or without, what the synthesizer is built on, and what finds fonts.
const char* __lsan_default_suppressions() {
    return "leak:libSDL2\nleak:libgallium\nleak:_dri.so\nleak:nvidia\nleak:libdbus-1\nleak:libglib-2.0\n"
           "leak:libfontconfig";
}

// Keeps all libraries loaded: the leak checker can't name those that are gone by the end of the program.
int dlclose(void*) noexcept {
    return 0;
}
}
