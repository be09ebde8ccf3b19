#include "engine/scene/Stage.h"

#include <utility>

#include "engine/base/Guard.h"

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

Stage::Stage(Rehearsal rehearsal)
    : lists_{NodeList(Actions), NodeList(Animation), NodeList(Updates), NodeList(Timing)},
      rehearsal_(std::move(rehearsal)) {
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

void Stage::bringOn() {
    for (const auto& page : std::exchange(coming_, {})) {
        page->isComing_ = false;
        const Node* place = page->parent();
        if (place && place->running() && !page->running()) page->comeOn();
    }
}

void Stage::clear() {
    while (!kept_.empty()) {  // what is freed may take others off the tree
        for (const auto& node : std::exchange(kept_, {})) {
            if (node->gone_) node->forget();
        }
    }
}

}  // namespace engine
