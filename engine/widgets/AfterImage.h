#pragma once

#include "engine/scene/Node.h"

namespace engine {

// What the eye still sees of a page that has gone: its last picture grows a little and fades.
//
//     AfterImage::leave(*page);  // the page is removed at once, with its touches, timers and sounds
class AfterImage : public Node {
  public:
    static void leave(Node& page);

    // Covers the page's parent, so that the page finds its place in it.
    AfterImage(Ref<Node> page, Size parent);
    void init() override;
    void draw(Canvas& canvas) override;

  private:
    Ref<Node> page_;
    float left_ = 1;  // of its strength
};

}  // namespace engine
