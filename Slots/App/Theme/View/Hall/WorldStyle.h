#pragma once

#include <string>

namespace slots {

// What floats in the air of a world, and how deep its houses stand. The rest of its look is in its table.
struct WorldStyle {
    std::string worldName;
    std::string particles = "SlotsTheme/Particle/contentViewParticle.plist";
    double startSize = 1;
    int count = 300;
    float plateY = 0;  // of the plates behind entrances and gates

    static const WorldStyle& of(const std::string& worldName);
};

}  // namespace slots
