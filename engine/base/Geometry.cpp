#include "engine/base/Geometry.h"

#include <limits>

namespace engine {

Transform Transform::inverse() const {
    const float area = determinant();
    if (area == 0) {
        constexpr float nowhere = std::numeric_limits<float>::quiet_NaN();
        return {0, 0, 0, 0, nowhere, nowhere};
    }
    return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
}

}  // namespace engine
