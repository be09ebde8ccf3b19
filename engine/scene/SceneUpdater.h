#pragma once

#include <array>
#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Node.h"

namespace engine {

// The nodes that take part in one pass of the tick, in the order in which they joined. Nodes may join and
// leave while the list is walked: those that join wait for the next walk.
class NodeList {
  public:
    explicit NodeList(std::size_t pass) : pass_(pass) {}

    void add(Node& node);
    void remove(Node& node);

    template <class F>
    void forEach(F f) {
        const std::size_t count = nodes_.size();
        for (std::size_t i = 0; i < count; ++i) {
            if (Node* node = nodes_[i]) f(*node);
        }
        if (removedCount_ > 0) compact();
    }

  private:
    void compact();

    std::size_t pass_;
    std::size_t removedCount_ = 0;
    std::vector<Node*> nodes_;
};

// What happens each tick on the running scene. Nodes find it here; there is one at a time.
class SceneUpdater {
  public:
    enum Pass : std::size_t { Actions, Animation, Updates, Timing };

    // Returns whether all pictures are loaded that a page shows when it opens, and requests the others.
    using PreloadCheck = std::function<bool(Node& page)>;
    // Without a check pages open at once.
    explicit SceneUpdater(PreloadCheck preloadCheck = {});
    ~SceneUpdater();
    static SceneUpdater* current();

    void runActions(double dt);
    void animate(double dt);
    void update(double dt);
    void runTimers(double dt);
    bool isPreloaded(Node& page) const { return !preloadCheck_ || preloadCheck_(page); }
    void enterWhenLoaded(Ref<Node> page);
    bool hasPendingPages() const { return !pendingPages_.empty(); }
    // Lets those pages enter that can.
    void enterLoadedPages();
    // Frees what was removed since the last call. If a page has begun to wait meanwhile, that stays in sight
    // until the page is there, or the machine would flash up between the two.
    void releaseRemoved();
    // Calls f while what only stays in sight stands at its old place.
    void withOutgoing(const std::function<void()>& f) const;

    NodeList& list(std::size_t pass) { return lists_[pass]; }
    // A node taken off the tree may be in the middle of its own callback: it lives on until the tick ends.
    // place: where it was seen, if it was.
    void keepUntilTickEnd(Ref<Node> node, Weak<Node> place) {
        removed_.push_back({std::move(node), std::move(place), {}});
    }
    unsigned tick() const { return tick_; }
    double time() const { return time_; }  // seconds

  private:
    struct RemovedNode {
        Ref<Node> node;
        Weak<Node> parent;
        Ref<Node> successor;  // the page that takes over
    };

    std::array<NodeList, 4> lists_;
    const PreloadCheck preloadCheck_;
    std::vector<Ref<Node>> pendingPages_;
    Ref<Node> newestPending_;  // the last that began to wait in this tick
    std::vector<RemovedNode> removed_;
    std::vector<RemovedNode> outgoing_;  // only seen
    unsigned tick_ = 0;
    double time_ = 0;
};

}  // namespace engine
