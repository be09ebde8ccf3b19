#pragma once

#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Canvas.h"

namespace engine {

struct RandomRange {
    double value = 0;
    double variance = 0;
};

// Everything about an effect; read from a .plist, any value can be overridden.
struct ParticleSettings {
    std::string picture;
    double duration = -1;  // below 0: endless
    double rate = 10;      // particles a second
    int total = 100;       // alive at the same time
    RandomRange life{1, 0}, positionX, positionY, angle{90, 0}, speed, radial, tangential;
    RandomRange startSize{10, 0}, endSize{-1, 0};  // end below 0: stays as it was born
    RandomRange startSpin, endSpin;
    double gravityX = 0;
    double gravityY = 0;
    Color startColor, endColor{255, 255, 255, 0};
    Color startColorVar{0, 0, 0, 0};
    Blend blend = Blend::Normal;
    bool follow = false;  // living particles move with the emitter; else they stay where they were born

    // A missing file: nothing to see, and a line in the log.
    static ParticleSettings load(const std::string& path);
    // Falls over the whole screen from an emitter at its lower-left corner.
    static ParticleSettings snow(const std::string& picture, Size screen);
};

}  // namespace engine
