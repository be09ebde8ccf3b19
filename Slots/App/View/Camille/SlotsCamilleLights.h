#pragma once

#include "Common/Prelude.h"

namespace slots {

// Two spotlights that swing over the screen, and falling sparks on both sides, as far as the machine has
// them.
class SlotsCamilleLights : public Node {
  public:
    void init() override;

  private:
    void addParticles();
    // Adds a spotlight. `side` is -1 for the left, 1 for the right.
    void addLight(int side, float rest, float turned);
};

}  // namespace slots
