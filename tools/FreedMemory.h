#pragma once

#include <malloc.h>

// For tools that make and drop large pictures or sounds by the thousand, on all processors: what is freed
// stays with the program. To ask the system for it again and again takes as long as the drawing itself.
inline void keepFreedMemory() {
    mallopt(M_ARENA_MAX, 1);  // all threads share it
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, -1);
}
