#pragma once

#include <array>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// What floats in the air of a world.
struct ThemeParticles {
    std::string particleFile = "SlotsTheme/Particle/contentViewParticle.plist";
    double startSize = 1;
    int count = 300;
};

// Where a world differs from the others. Its scene is made by this row, too.
struct WorldLayout {
    std::string world;
    Point mapButtonOffset = {};  // of its button on the map of the worlds, from its place in the row
    float x = 300;               // where the machines begin
    Point previousWorldGatePos{-150, 45};  // of the gate to the world before
    bool hasBackLayer = false;
    bool hasPlates = true;
    bool hasLanterns = false;
    float plateY = 0;                                       // of the plates behind entrances and gates
    Point button{0, -120}, badge{0, -100}, level{0, -140};  // of an entrance, from its middle
    std::array<float, 5> lampHeights{50, 60, 75, 95, 110};  // up to the middle of the arch, and down again
    ThemeParticles particles = {};

    std::string sceneName() const { return "KZ" + world + "Scene"; }
};

// Of all worlds that there are, whichever of them an edition plays.
const std::vector<WorldLayout>& worldLayouts();
const WorldLayout& worldLayoutOf(const std::string& world);

}  // namespace slots
