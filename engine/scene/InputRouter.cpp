#include "engine/scene/InputRouter.h"

#include <utility>

#include "engine/base/Guard.h"
#include "engine/scene/NodeExtras.h"

namespace engine {
namespace {
bool cutAway(const Node& node, Point world) {
    const Size size = node.size();
    return node.clips() && !Rect{0, 0, size.width, size.height}.contains(node.toLocal(world));
}

// Visits what is drawn, the last drawn first, until f says that it has found what it looks for. `enter` tells
// whether to look at the children of a node.
template <class Enter, class F>
bool fromTheTop(const Ref<Node>& node, const Enter& enter, const F& f) {
    if (!node->visible()) return false;
    const auto& children = node->children();
    const bool within = enter(*node);
    auto child = children.rbegin();
    for (; child != children.rend() && (*child)->z() >= 0; ++child) {
        if (within && fromTheTop(*child, enter, f)) return true;
    }
    if (f(node)) return true;
    for (; child != children.rend(); ++child) {
        if (within && fromTheTop(*child, enter, f)) return true;
    }
    return false;
}

// The same for trees that are drawn one after another.
template <class Enter, class F>
void fromTheTop(const InputRouter::Roots& roots, const Enter& enter, const F& f) {
    auto root = roots.rbegin();
    while (root != roots.rend() && !fromTheTop(*root, enter, f)) ++root;
}

constexpr auto EVERYWHERE = [](const Node&) { return true; };
}  // namespace

void InputRouter::deliver(const Roots& roots) {
    finger_.watch();
    for (const auto& input : std::exchange(waiting_, {})) {
        std::visit([&](const auto& each) { handle(roots, each); }, input);
    }
}

void InputRouter::handle(const Roots& roots, const Pointer& pointer) {
    switch (pointer.phase) {
        case TouchPhase::Began:
            cancel();  // the end of the last press was lost
            press(touchableAt(roots, pointer.at), pointer.at);
            break;
        case TouchPhase::Moved:
            move(pointer.at);
            break;
        default:
            end(pointer.at);
    }
}

// What isn't meant takes the press all the same: nothing below it hears it, and a list is still dragged by
// it.
void InputRouter::press(const Ref<Node>& node, Point at) {
    const bool isSeen = node && node->running();  // and no page that is still awaited
    begin(node, at, finger_.press(isSeen ? node : nullptr, at));
}

void InputRouter::begin(const Ref<Node>& node, Point at, bool isHeard) {
    held_ = node;
    isHeard_ = isHeard;
    start_ = at;
    if (held_) tell(TouchPhase::Began, at);
}

void InputRouter::move(Point to) {
    if (!holds()) return cancel();
    now_ = to;
    const Touch touch{TouchPhase::Moved, start_, to};
    for (Node* above = isHeard_ ? held_->parent() : held_.get(); above; above = above->parent()) {
        if (!above->touchEnabled() || !above->wantsDrag(touch)) continue;
        const Ref<Node> taker = above->shared_from_this();
        cancel();
        begin(taker, start_, true);
        break;
    }
    if (holds()) tell(TouchPhase::Moved, to);
}

void InputRouter::end(Point at) {
    if (!holds()) return cancel();
    const bool inside = held_->hit(at);
    tell(inside ? TouchPhase::Ended : TouchPhase::Canceled, at);
    held_ = nullptr;
}

void InputRouter::cancel() {
    if (held_ && held_->running()) tell(TouchPhase::Canceled, now_);
    held_ = nullptr;
}

// A node that was hidden or switched off while pressed loses the press.
bool InputRouter::holds() const {
    return held_ && held_->running() && held_->touchEnabled() && held_->shown();
}

void InputRouter::tell(TouchPhase phase, Point now) {
    now_ = now;
    if (!isHeard_) return;
    const Ref<Node> node = held_;
    protectedCall([&] { node->handleTouch({phase, start_, now}); });
}

void InputRouter::handle(const Roots& roots, const KeyRelease& key) {
    std::vector<Ref<Node>> listeners;
    fromTheTop(roots, EVERYWHERE, [&](const Ref<Node>& node) {
        if (node->extras_ && node->extras_->key) listeners.push_back(node);
        return false;
    });
    KeyEvent event{key.key, key.code};
    for (const auto& node : listeners) {
        if (!node->running()) continue;
        const KeyHandler handler = node->extras_->key;  // it may put another one in its place
        protectedCall([&] { handler(event); });
        if (event.stopped) return;
    }
}

Ref<Node> InputRouter::touchableAt(const Roots& roots, Point world) {
    Ref<Node> found;
    const auto isOpen = [&](const Node& node) { return !cutAway(node, world); };
    fromTheTop(roots, isOpen, [&](const Ref<Node>& node) {
        if (node->touchEnabled() && node->hit(world)) found = node;
        return found != nullptr;
    });
    return found;
}

std::vector<Ref<Node>> InputRouter::touchEnabled(const Roots& roots) {
    std::vector<Ref<Node>> found;
    fromTheTop(roots, EVERYWHERE, [&](const Ref<Node>& node) {
        if (node->touchEnabled()) found.push_back(node);
        return false;
    });
    return found;
}

}  // namespace engine
