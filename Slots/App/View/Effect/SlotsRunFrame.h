#pragma once

#include "Common/Prelude.h"

namespace slots {

// Two sparks that chase each other round a run of winning symbols, until the node is removed:
//
//     const auto frame = animationLayer->add(create<SlotsRunFrame>(Size{3 * elementWidth, height}), 10);
//     frame->setPosition(lowerLeftCorner);
class SlotsRunFrame : public Node {
  public:
    struct Spark {
        const char* particle;
        float speed;  // points a second
    };
    // The longer the way, the larger and faster the sparks.
    static Spark sparkFor(Size size);

    explicit SlotsRunFrame(Size size) : area_(size) {}
    void init() override;

  private:
    const Size area_;
};

}  // namespace slots
