#pragma once

#include "engine/scene/Node.h"

namespace engine {

// Who taps on and on doesn't see that the page has changed under his finger: what has come there since, or
// was laid bare, isn't what he means. It hears him when it has stood for a while; where a tap costs
// something, only when he has rested. Nothing hears a tap before anybody can have seen it.
class TappingFinger {
  public:
    // The finger comes down on the node. False: it doesn't mean it.
    bool press(const Ref<Node>& node, Point at);
    // The same, asked beforehand.
    bool means(const Node& node, Point at) const;
    // Once a tick: what was tapped may go away.
    void watch();

  private:
    bool isTapping(Point at) const;

    Weak<Node> first_;       // what he has tapped from the start
    Weak<Node> last_;        // what he has tapped last
    bool watches_ = false;   // the last one, until it goes away
    Point at_;               // the last tap
    unsigned pressed_ = 0;   // the ticks of the last tap
    unsigned began_ = 0;     // of the first one
    unsigned laidBare_ = 0;  // and when something last went away between them
};

}  // namespace engine
