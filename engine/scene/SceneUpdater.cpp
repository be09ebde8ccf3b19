#include "engine/scene/SceneUpdater.h"

#include <utility>

#include "engine/base/ErrorHandler.h"

namespace engine {
namespace {
Stage* running = nullptr;
}

void NodeList::join(Node& node) {
    int& place = node.listed_[pass_];
    if (place >= 0) return;
    place = static_cast<int>(nodes_.size());
    nodes_.push_back(&node);
}

void NodeList::leave(Node& node) {
    const int place = std::exchange(node.listed_[pass_], -1);
    if (place < 0) return;
    nodes_[static_cast<std::size_t>(place)] = nullptr;
    ++gaps_;
}

void NodeList::closeGaps() {
    std::size_t end = 0;
    for (Node* node : nodes_) {
        if (!node) continue;
        node->listed_[pass_] = static_cast<int>(end);
        nodes_[end++] = node;
    }
    nodes_.resize(end);
    gaps_ = 0;
}

Stage::Stage(PreloadCheck preloadCheck)
    : lists_{NodeList(Actions), NodeList(Animation), NodeList(Updates), NodeList(Timing)},
      preloadCheck_(std::move(preloadCheck)) {
    running = this;
}

Stage::~Stage() {
    clear();
    if (running == this) running = nullptr;
}

Stage* Stage::current() {
    return running;
}

void Stage::runActions(double dt) {
    ++tick_;
    time_ += dt;
    lists_[Actions].each([dt](Node& node) { node.stepActions(dt); });
}

void Stage::animate(double dt) {
    lists_[Animation].each([dt](Node& node) { protectedCall([&] { node.animate(dt); }); });
}

void Stage::update(double dt) {
    lists_[Updates].each([dt](Node& node) { protectedCall([&] { node.update(dt); }); });
}

void Stage::runTimers(double dt) {
    lists_[Timing].each([dt](Node& node) { node.stepTimers(dt); });
}

void Stage::await(Ref<Node> page) {
    page->isComing_ = true;
    newcomer_ = page;
    coming_.push_back(std::move(page));
}

void Stage::bringOn() {
    for (const auto& page : std::exchange(coming_, {})) {
        const Node* place = page->parent();
        const bool isExpected = place && place->running() && !page->running();
        if (isExpected && !isPreloaded(*page)) {
            coming_.push_back(page);
            continue;
        }
        page->isComing_ = false;
        if (isExpected) page->enter();
    }
    std::erase_if(leavers_, [](const Leaver& each) { return !each.follower->isComing_; });
}

void Stage::clear() {
    while (!kept_.empty()) {  // what is freed may take others off the tree
        for (auto& each : std::exchange(kept_, {})) {
            if (each.node->gone_) each.node->forget();
            each.follower = newcomer_;
            if (newcomer_ && !each.place.expired()) leavers_.push_back(std::move(each));
        }
    }
    newcomer_ = nullptr;
}

void Stage::withLeavers(const std::function<void()>& f) const {
    std::vector<std::pair<Ref<Node>, Ref<Node>>> shown;
    for (const Leaver& each : leavers_) {
        const auto place = each.place.lock();
        if (!place || each.node->parent_) continue;  // it has found another one
        place->insertSorted(each.node);
        shown.emplace_back(place, each.node);
    }
    f();
    for (const auto& [place, node] : shown) place->takeOut(*node);
}

}  // namespace engine
