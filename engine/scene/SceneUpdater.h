#pragma once

#include <array>
#include <cstddef>
#include <functional>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/Node.h"

namespace engine {

// The nodes that take part in one pass of the tick, in the order of joining. Nodes may join and leave during
// a pass; those that join are first visited in the next pass.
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

// Updates the running nodes in each tick. Belongs to the director.
class SceneUpdater {
  public:
    enum Pass : std::size_t { Actions, Animation, Updates, Timing };

    // Returns whether a page may open.
    using PreloadCheck = std::function<bool(Node& page)>;
    // Without a check, pages open at once.
    explicit SceneUpdater(PreloadCheck preloadCheck = {});
    static SceneUpdater* current();  // null if there is no director

    void runActions(double dt);
    void animate(double dt);
    void update(double dt);
    void runTimers(double dt);
    bool isPreloaded(Node& page) const { return !preloadCheck_ || preloadCheck_(page); }
    void enterWhenLoaded(Ref<Node> page);
    bool hasPendingPages() const { return !pendingPages_.empty(); }
    // Lets the pending pages enter that may open.
    void enterLoadedPages();
    // Frees the nodes that were removed since the last call. If a page has become pending since then, they
    // stay visible until it enters. Otherwise the nodes behind them would be visible for a moment.
    void releaseRemoved();
    // Calls f with the removed but still visible nodes back at their old places in the tree.
    void withOutgoing(const std::function<void()>& f) const;

    NodeList& list(std::size_t pass) { return lists_[pass]; }
    // Keeps a removed or detached node until the tick ends, as it may be running one of its callbacks.
    // parent: its former parent, if the node was running.
    void keepUntilTickEnd(Ref<Node> node, Weak<Node> parent) {
        removed_.push_back({std::move(node), std::move(parent), {}});
    }
    unsigned tick() const { return tick_; }

  private:
    static void animateTree(Node& node, double dt);

    struct RemovedNode {
        Ref<Node> node;
        Weak<Node> parent;
        Ref<Node> successor;  // the pending page that replaces it
    };

    std::array<NodeList, 4> lists_;
    const PreloadCheck preloadCheck_;
    std::vector<Ref<Node>> pendingPages_;
    Ref<Node> newestPending_;  // last page that became pending since releaseRemoved()
    std::vector<RemovedNode> removed_;
    std::vector<RemovedNode> outgoing_;  // removed, but visible until their successors enter
    unsigned tick_ = 0;
};

}  // namespace engine
