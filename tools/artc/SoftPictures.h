#pragma once

#include "tools/artc/Painter.h"

namespace artc {

// Rays, halos and glows have no edge that many pixels would show: they lie on their page in a quarter of
// them. Everything else stays as it is.
TrimmedPicture reduceIfSoft(const TrimmedPicture& picture);

}  // namespace artc
