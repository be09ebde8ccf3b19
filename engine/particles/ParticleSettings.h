#pragma once

#include <string>

#include "engine/base/Geometry.h"
#include "engine/graphics/Canvas.h"

namespace engine {

struct RandomRange {
    double value = 0;
    double variance = 0;
};

struct ParticleSettings {
    std::string picture;
    double duration = -1;  // seconds; below 0: endless
    double rate = 10;      // particles a second
    int total = 100;       // maximum number of living particles
    RandomRange life{1, 0}, positionX, positionY, angle{90, 0}, speed, radial, tangential;
    RandomRange startSize{10, 0}, endSize{-1, 0};  // endSize below 0: the size doesn't change
    RandomRange startSpin, endSpin;
    double gravityX = 0;
    double gravityY = 0;
    Color startColor, endColor{255, 255, 255, 0};
    Color startColorVar{0, 0, 0, 0};
    Blend blend = Blend::Normal;
    bool follow = false;  // whether living particles move with the emitter

    // Returns an invisible effect and logs a line if the file cannot be read.
    static ParticleSettings load(const std::string& path);
    // Returns snow over the whole screen, for an emitter at the lower left corner of the screen.
    static ParticleSettings snow(const std::string& picture, Size screen);
};

}  // namespace engine
