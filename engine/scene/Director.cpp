#include "engine/scene/Director.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/scene/InputRouter.h"
#include "engine/scene/SceneDrawer.h"
#include "engine/scene/SceneUpdater.h"
#include "engine/scene/Timers.h"

namespace engine {
namespace {
constexpr Size DESIGN{960, 640};
constexpr Size LARGEST{1440, 720};  // as far as sceneries are drawn
Director* running = nullptr;
}  // namespace

Size fitScreen(Size window) {
    if (window.width <= 0 || window.height <= 0) return DESIGN;
    const float x = window.width / DESIGN.width;
    const float y = window.height / DESIGN.height;
    if (x < y) return {DESIGN.width, std::min(std::round(window.height / x), LARGEST.height)};
    return {std::min(std::round(window.width / y), LARGEST.width), DESIGN.height};
}

Director::Director(Size screen, std::function<bool(Node& page)> preloadCheck)
    : screen_(screen),
      stage_(std::make_unique<Stage>(std::move(preloadCheck))),
      input_(std::make_unique<InputRouter>()),
      timers_(std::make_unique<Timers>()),
      overlay_(create<Node>()) {
    running = this;
    overlay_->setSize(screen);
    overlay_->enter();
}

Director::~Director() {
    endScenes();
    overlay_->remove();
    stage_->clear();
    if (running == this) running = nullptr;
}

Director* Director::current() {
    return running;
}

// --- scenes ----------------------------------------------------------------------------------------------

void Director::replaceScene(Ref<Scene> scene) {
    if (!planned_.empty()) popScene();
    pushScene(std::move(scene));
}

void Director::pushScene(Ref<Scene> scene) {
    scene->prepare();
    planned_.push_back(std::move(scene));
}

void Director::popScene() {
    if (planned_.empty()) return;
    dropped_.push_back(std::move(planned_.back()));
    planned_.pop_back();
}

void Director::endScenes() {
    while (!planned_.empty()) popScene();  // what is to come has no need to
    switchScene();
    stage_->bringOn();  // nobody awaits them any more
    stage_->clear();
}

bool Director::switchScene() {
    const Ref<Scene> next = planned_.empty() ? nullptr : planned_.back();
    isSwitching_ = next && running_ != next && !stage_->isPreloaded(*next);
    if (isSwitching_) return false;
    const auto dropped = std::exchange(dropped_, {});
    if (running_ && running_ != next && running_->running()) running_->exit();
    for (const auto& scene : dropped) {
        if (std::ranges::find(planned_, scene) == planned_.end()) scene->remove();
    }
    if (running_ != next) {
        running_ = next;
        input_->forget();
        if (running_) running_->enter();
    }
    return true;
}

bool Director::isAwaiting() const {
    return isSwitching_ || stage_->isAwaiting();
}

// --- time -------------------------------------------------------------------------------------------------

void Director::defer(std::function<void()> f) {
    deferred_.push_back(std::move(f));
}

TimerHandle Director::every(double interval, std::function<void(double)> f) {
    return timers_->every(interval, std::move(f));
}

TimerHandle Director::after(double delay, std::function<void()> f) {
    return timers_->after(delay, std::move(f));
}

void Director::tick(double seconds) {
    static constexpr bool ALWAYS = true;
    // Asked for since the last tick: nothing more reaches the old one, but what lives on it still moves.
    if (!switchScene()) return stage_->animate(seconds);
    if (inbox_) protectedCall([&] { inbox_(seconds); });
    for (const auto& f : std::exchange(deferred_, {})) protectedCall(f);
    if (!switchScene()) return stage_->animate(seconds);  // an answer may lead away, too
    input_->deliver(roots());

    if (!switchScene()) return stage_->animate(seconds);
    stage_->bringOn();
    stage_->runActions(seconds);
    stage_->animate(seconds);
    stage_->update(seconds);
    stage_->runTimers(seconds);
    timers_->step(seconds, ALWAYS);
    stage_->clear();
    time_ += seconds;
}

void Director::draw(Canvas& canvas) {
    stage_->withLeavers([&] {
        SceneDrawer drawer(canvas);
        for (const auto& root : roots()) drawer.draw(*root);
    });
}

// --- input ------------------------------------------------------------------------------------------------

std::vector<Ref<Node>> Director::roots() const {
    if (!running_) return {overlay_};
    return {running_, overlay_};
}

void Director::pointerDown(Point world, FingerId finger) {
    input_->push(InputRouter::Pointer{TouchPhase::Began, world, finger});
}

void Director::pointerMove(Point world, FingerId finger) {
    input_->push(InputRouter::Pointer{TouchPhase::Moved, world, finger});
}

void Director::pointerUp(Point world, FingerId finger) {
    input_->push(InputRouter::Pointer{TouchPhase::Ended, world, finger});
}

void Director::keyReleased(Key key, int code) {
    input_->push(InputRouter::KeyRelease{key, code});
}

Ref<Node> Director::touchableAt(Point world) const {
    return InputRouter::touchableAt(roots(), world);
}

std::optional<Point> Director::touchSpot(const Node& node) const {
    // The middle first, then outwards: other things may cover a part of the node.
    static constexpr std::array STEPS{0.5F, 0.3F, 0.7F, 0.1F, 0.9F};
    const Rect screen{0, 0, screen_.width, screen_.height};
    for (const float y : STEPS) {
        for (const float x : STEPS) {
            const Point spot = node.toWorld({x * node.size().width, y * node.size().height});
            if (screen.contains(spot) && touchableAt(spot).get() == &node) return spot;
        }
    }
    return std::nullopt;
}

std::vector<Ref<Node>> Director::reachable() const {
    auto nodes = InputRouter::touchEnabled(roots());
    std::erase_if(nodes, [this](const auto& node) { return !touchSpot(*node); });
    return nodes;
}

std::vector<Ref<Node>> Director::touchables() const {
    auto nodes = reachable();
    std::erase_if(nodes, [this](const auto& node) { return !input_->hears(*node, *touchSpot(*node)); });
    return nodes;
}

}  // namespace engine
