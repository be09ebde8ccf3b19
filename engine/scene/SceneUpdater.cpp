#include "engine/scene/SceneUpdater.h"

#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/scene/Director.h"

namespace engine {

void NodeList::add(Node& node) {
    int& index = node.passIndex_[pass_];
    if (index >= 0) return;
    index = static_cast<int>(nodes_.size());
    nodes_.push_back(&node);
}

void NodeList::remove(Node& node) {
    const int index = std::exchange(node.passIndex_[pass_], -1);
    if (index < 0) return;
    nodes_[static_cast<std::size_t>(index)] = nullptr;
    ++removedCount_;
}

void NodeList::compact() {
    std::size_t end = 0;
    for (Node* node : nodes_) {
        if (!node) continue;
        node->passIndex_[pass_] = static_cast<int>(end);
        nodes_[end++] = node;
    }
    nodes_.resize(end);
    removedCount_ = 0;
}

SceneUpdater::SceneUpdater(PreloadCheck preloadCheck)
    : lists_{NodeList(Actions), NodeList(Animation), NodeList(Updates), NodeList(Timing)},
      preloadCheck_(std::move(preloadCheck)) {}

SceneUpdater* SceneUpdater::current() {
    Director* director = Director::current();
    return director ? &director->updater() : nullptr;
}

void SceneUpdater::runActions(double dt) {
    ++tick_;
    lists_[Actions].forEach([dt](Node& node) { node.stepActions(dt); });
}

void SceneUpdater::animate(double dt) {
    lists_[Animation].forEach([dt](Node& node) { protectedCall([&] { node.animate(dt); }); });
    if (outgoing_.empty()) return;
    withOutgoing([&] {
        for (const RemovedNode& each : outgoing_) {
            if (each.node->wasRemoved_) animateTree(*each.node, dt);  // others may be added again
        }
    });
}

void SceneUpdater::animateTree(Node& node, double dt) {
    if (node.animated_) protectedCall([&] { node.animate(dt); });
    for (const auto& child : node.children_) animateTree(*child, dt);
}

void SceneUpdater::update(double dt) {
    lists_[Updates].forEach([dt](Node& node) { protectedCall([&] { node.update(dt); }); });
}

void SceneUpdater::runTimers(double dt) {
    lists_[Timing].forEach([dt](Node& node) { node.stepTimers(dt); });
}

void SceneUpdater::enterWhenLoaded(Ref<Node> page) {
    page->isPending_ = true;
    newestPending_ = page;
    pendingPages_.push_back(std::move(page));
}

void SceneUpdater::enterLoadedPages() {
    for (const auto& page : std::exchange(pendingPages_, {})) {
        const Node* parent = page->parent();
        const bool canEnter = parent && parent->running() && !page->running();
        if (canEnter && !isPreloaded(*page)) {
            pendingPages_.push_back(page);
            continue;
        }
        page->isPending_ = false;
        if (canEnter) page->enter();
    }
    std::erase_if(outgoing_, [this](RemovedNode& each) {
        // If the successor was removed before it could enter, the newest pending page takes its place.
        const bool wasRemoved = !each.successor->isPending_ && !each.successor->running_;
        if (wasRemoved && !pendingPages_.empty()) each.successor = pendingPages_.back();
        return !each.successor->isPending_;
    });
}

void SceneUpdater::releaseRemoved() {
    while (!removed_.empty()) {  // in a loop, as freeing nodes may remove further ones
        for (auto& each : std::exchange(removed_, {})) {
            if (each.node->wasRemoved_) each.node->releaseCallbacks();
            each.successor = newestPending_;
            if (newestPending_ && !each.parent.expired()) outgoing_.push_back(std::move(each));
        }
    }
    newestPending_ = nullptr;
}

void SceneUpdater::withOutgoing(const std::function<void()>& f) const {
    std::vector<std::pair<Ref<Node>, Ref<Node>>> shown;
    for (const RemovedNode& each : outgoing_) {
        const auto parent = each.parent.lock();
        if (!parent || each.node->parent_) continue;  // skips nodes that were added again
        parent->insertSorted(each.node);
        each.node->parent_ = parent.get();
        shown.emplace_back(parent, each.node);
    }
    f();
    for (const auto& [parent, node] : shown) {
        parent->takeChild(*node);
        node->parent_ = nullptr;
    }
}

}  // namespace engine
