// Read by the leak checker: what libraries keep to the end is not ours. The window, the driver that draws
// without a graphics card, and what the synthesizer is built on.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libSDL2\nleak:libgallium\nleak:libglib-2.0";
}
