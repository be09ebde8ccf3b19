#pragma once

#include <array>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The particles that float in the air of a world.
struct ThemeParticles {
    std::string particleFile = "SlotsTheme/Particle/contentViewParticle.plist";
    double startSize = 1;
    int count = 300;
};

// The properties in which worlds differ. Each row also registers the world's scene.
struct WorldLayout {
    std::string world;
    Point mapButtonOffset = {};  // of its button on the world map, from the default place in the row
    float x = 300;               // of the street
    Point previousWorldGatePos{-150, 45};  // of the gate to the previous world
    bool hasBackLayer = false;
    bool hasPlates = true;
    bool hasLanterns = false;
    float plateY = 0;                                       // of the plates behind entrances and gates
    Point button{0, -120}, badge{0, -100}, level{0, -140};  // offsets from the middle of an entrance
    // The ten lamps between two entrances form an arch: heights from its end to its middle.
    std::array<float, 5> lampHeights{50, 60, 75, 95, 110};
    ThemeParticles particles = {};

    std::string sceneName() const { return "KZ" + world + "Scene"; }
};

// Returns the layouts of all worlds, including those that the running edition doesn't have.
const std::vector<WorldLayout>& worldLayouts();
const WorldLayout& worldLayoutOf(const std::string& world);

}  // namespace slots
