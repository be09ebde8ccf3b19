// Read by the leak checker: what the window library keeps to the end is not ours.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libSDL2";
}
