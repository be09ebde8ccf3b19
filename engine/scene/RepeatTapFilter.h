#pragma once

#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Who taps on and on doesn't see that the page has changed under his finger: what has come there since, or
// was laid bare, isn't what he means. Where a tap costs something it is heard only when he has rested; where
// it leads elsewhere, the second of two quick taps isn't.
//
// He may tap with both thumbs in turn: each place that he has tapped lately counts by itself.
class RepeatTapFilter {
  public:
    // The finger comes down on the node. False: it doesn't mean it.
    bool addPress(const Ref<Node>& node, Point at);
    // The same, asked beforehand.
    bool accepts(const Node& node, Point at) const;
    // Once a tick: what was tapped may go away.
    void update();

  private:
    // Where he has tapped within the last second.
    struct Series {
        Weak<Node> firstNode;          // what he has tapped there from the start
        unsigned startTick = 0;        // the tick of that
        Weak<Node> lastNode;           // what he has tapped last
        bool isLastNodeShown = false;  // it, until it goes away
        Point lastPoint;               // the last tap
        double lastTime = 0;           // when that was
        unsigned lastHiddenTick = 0;   // the tick in which something last went away between them
    };
    using SeriesList = std::vector<Series>;

    // The one that a tap goes on with; end() when it is the first.
    SeriesList::const_iterator findSeries(Point at) const;

    SeriesList series_;
};

}  // namespace engine
