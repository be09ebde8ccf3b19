#pragma once

#include <array>
#include <cstddef>
#include <functional>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Node.h"

namespace engine {

// The nodes that take part in one pass of the tick, in the order in which they joined. Nodes may join and
// leave while the list is walked: those that join wait for the next walk.
class NodeList {
  public:
    explicit NodeList(std::size_t pass) : pass_(pass) {}

    void join(Node& node);
    void leave(Node& node);

    template <class F>
    void each(F f) {
        const std::size_t count = nodes_.size();
        for (std::size_t i = 0; i < count; ++i) {
            if (Node* node = nodes_[i]) f(*node);
        }
        if (gaps_ > 0) closeGaps();
    }

  private:
    void closeGaps();

    std::size_t pass_;
    std::size_t gaps_ = 0;
    std::vector<Node*> nodes_;
};

// What happens each tick on the running scene. Nodes find it here; there is one at a time.
class Stage {
  public:
    enum Pass : std::size_t { Actions, Animation, Updates, Timing };

    // Whether all pictures are there that a page would show at once. Those that aren't are asked for.
    using Rehearsal = std::function<bool(Node& page)>;
    // Without a rehearsal pages come at once.
    explicit Stage(Rehearsal rehearsal = {});
    ~Stage();
    static Stage* current();

    void runActions(double dt);
    void animate(double dt);
    void update(double dt);
    void runTimers(double dt);
    bool canShow(Node& page) const { return !rehearsal_ || rehearsal_(page); }
    void await(Ref<Node> page) { coming_.push_back(std::move(page)); }
    bool isAwaiting() const { return !coming_.empty(); }
    // Lets those pages enter that can.
    void bringOn();
    // Frees what was removed since the last call.
    void clear();

    NodeList& list(std::size_t pass) { return lists_[pass]; }
    // A node taken off the tree may be in the middle of its own callback: it lives on until the tick ends.
    void keepUntilClear(Ref<Node> node) { kept_.push_back(std::move(node)); }
    unsigned tick() const { return tick_; }
    double time() const { return time_; }  // seconds

  private:
    std::array<NodeList, 4> lists_;
    const Rehearsal rehearsal_;
    std::vector<Ref<Node>> coming_;
    std::vector<Ref<Node>> kept_;
    unsigned tick_ = 0;
    double time_ = 0;
};

}  // namespace engine
