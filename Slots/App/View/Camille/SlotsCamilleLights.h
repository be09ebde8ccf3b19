#pragma once

#include "Common/Prelude.h"

namespace slots {

// Two spotlights that swing over the screen, and a rain of sparks on both sides: what of it the machine has.
class SlotsCamilleLights : public Node {
  public:
    void init() override;

  private:
    void addParticles();
    // side: -1 the left one, 1 the right one.
    void addLight(int side, float rest, float turned);
};

}  // namespace slots
