#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Who taps on and on doesn't see that the page has changed under his finger: what has come there since, or
// was laid bare, isn't what he means. Where a tap costs something it is heard only when he has rested; where
// it leads elsewhere, the second of two quick taps isn't.
//
// He may tap with both thumbs in turn: each place that he has tapped lately counts by itself.
class TappingFinger {
  public:
    // The finger comes down on the node. False: it doesn't mean it.
    bool press(const Ref<Node>& node, Point at);
    // The same, asked beforehand.
    bool means(const Node& node, Point at) const;
    // Once a tick: what was tapped may go away.
    void watch();

  private:
    // Where he has tapped within the last second.
    struct Place {
        Weak<Node> first;       // what he has tapped there from the start
        unsigned began = 0;     // the tick of that
        Weak<Node> last;        // what he has tapped last
        bool watches = false;   // it, until it goes away
        Point at;               // the last tap
        double pressed = 0;     // when that was
        unsigned laidBare = 0;  // the tick in which something last went away between them
    };
    using Places = std::vector<Place>;

    // The one that a tap goes on with; end() when it is the first.
    Places::const_iterator tappedOn(Point at) const;

    Places places_;
};

}  // namespace engine
