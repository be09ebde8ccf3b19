#pragma once

#include "tools/artc/Painter.h"

namespace artc {

// Scales a large picture to half its width and height if it has no sharp edges, such as rays and glows.
// Returns other pictures unchanged.
TrimmedPicture reduceIfSoft(const TrimmedPicture& picture);

}  // namespace artc
