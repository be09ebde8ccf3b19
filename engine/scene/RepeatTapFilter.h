#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Rejects taps that the player doesn't mean for the node under the finger. Players who tap repeatedly don't
// notice that a node has appeared there, or was uncovered, since their first tap. Nodes marked with
// setCostly() accept taps again after a pause; nodes marked with setChangesPage() only ignore taps that
// quickly follow another one.
//
// Players may tap with both thumbs in turn, so every place counts separately.
class RepeatTapFilter {
  public:
    // Records a press on the node. Returns whether the node accepts it.
    bool addPress(const Ref<Node>& node, Point at);
    // Whether the node would accept a press at this point.
    bool accepts(const Node& node, Point at);

  private:
    // Repeated taps on one place, with less than a second in between.
    struct Series {
        Weak<Node> firstNode;                // node of the first tap
        unsigned startTick = 0;              // tick of the first tap
        std::optional<Weak<Node>> lastNode;  // node of the last tap, if it hit one
        Point lastPoint;                     // position of the last tap
        double lastTime = 0;                 // time of the last tap, in seconds
        bool hadHiddenNode = false;          // whether a tapped node had disappeared before the last tap

        bool hasHiddenNode() const;
    };
    using SeriesList = std::vector<Series>;

    // Returns the series that a tap continues, or end() if the tap is the first of a series.
    SeriesList::iterator findSeries(Point at);

    SeriesList series_;
};

}  // namespace engine
