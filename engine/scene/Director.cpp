/*
 * Keeps a stack of scenes and drives the running one through a fixed order of input, page loading,
 * actions, animation, updates and timers. Pushing and popping only change the stack; switchScene()
 * later brings running_ in line with its top, at points of tick() between the stages. Input is
 * queued as it arrives and dispatched in a tick. The overlay is a second root beside the running
 * scene and stays through all changes.
 */
#include "engine/scene/Director.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/base/ErrorHandler.h"
#include "engine/scene/InputRouter.h"
#include "engine/scene/SceneDrawer.h"
#include "engine/scene/SceneUpdater.h"

namespace engine {
namespace {
constexpr Size MIN_SCREEN{960, 640};
constexpr Size MAX_SCREEN{1440, 720};  // size of the largest backgrounds
Director* currentDirector = nullptr;
}  // namespace

// The smaller of the two ratios decides, so that the minimum size fits, and the other side is
// extended. A window of 1920 x 1080 has the ratios 2 and 1.6875 and gives 1138 x 640. One of 960 x
// 1280 would give a height of 1280, which is capped at 720.
Size fitScreen(Size window) {
    if (window.width <= 0 || window.height <= 0) return MIN_SCREEN;
    const float x = window.width / MIN_SCREEN.width;
    const float y = window.height / MIN_SCREEN.height;
    if (x < y) return {MIN_SCREEN.width, std::min(std::round(window.height / x), MAX_SCREEN.height)};
    return {std::min(std::round(window.width / y), MAX_SCREEN.width), MIN_SCREEN.height};
}

Director::Director(Size screen, std::function<bool(Node& page)> preloadCheck)
    : screen_(screen),
      updater_(std::make_unique<SceneUpdater>(std::move(preloadCheck))),
      input_(std::make_unique<InputRouter>()),
      overlay_(create<Node>()) {
    currentDirector = this;
    overlay_->setSize(screen);
    overlay_->enter();
}

Director::~Director() {
    endScenes();
    overlay_->remove();
    updater_->releaseRemoved();
    // Only clears the pointer if no newer director has taken it over.
    if (currentDirector == this) currentDirector = nullptr;
}

Director* Director::current() {
    return currentDirector;
}

// --- scenes ----------------------------------------------------------------------------------------------

void Director::replaceScene(Ref<Scene> scene) {
    if (!sceneStack_.empty()) popScene();
    pushScene(std::move(scene));
}

void Director::pushScene(Ref<Scene> scene) {
    scene->prepare();
    sceneStack_.push_back(std::move(scene));
}

void Director::popScene() {
    if (sceneStack_.empty()) return;
    // Keeps the scene until switchScene(), as it may still be running and has to exit first.
    poppedScenes_.push_back(std::move(sceneStack_.back()));
    sceneStack_.pop_back();
}

void Director::endScenes() {
    while (!sceneStack_.empty()) popScene();  // pending scenes are dropped without entering
    switchScene();
    updater_->enterLoadedPages();  // drops pending pages, as their scenes have ended
    updater_->releaseRemoved();
}

bool Director::switchScene() {
    const Ref<Scene> next = sceneStack_.empty() ? nullptr : sceneStack_.back();
    // Returns before anything is changed, so the old scene keeps running and the popped scenes
    // wait for the next try. An empty stack never waits.
    if (next && running_ != next && !updater_->isPreloaded(*next)) return false;
    // Empties the list first, so that scenes popped by code that runs during exit() or remove()
    // are kept for the next switch.
    const auto dropped = std::exchange(poppedScenes_, {});
    if (running_ && running_ != next && running_->running()) running_->exit();
    for (const auto& scene : dropped) {
        // A scene that was popped and pushed again is still in use and must not be removed.
        if (std::ranges::find(sceneStack_, scene) == sceneStack_.end()) scene->remove();
    }
    if (running_ != next) {
        // Set before enter(), so that code called there already finds the new scene as the running
        // one.
        running_ = next;
        input_->reset();
        if (running_) running_->enter();
    }
    return true;
}

bool Director::isLoadingPages() const {
    return hasSceneChange() || updater_->hasPendingPages();
}

// --- time -------------------------------------------------------------------------------------------------

void Director::defer(std::function<void()> f) {
    deferred_.push_back(std::move(f));
}

void Director::tick(double seconds) {
    // Only continues the animations of the old scene while the next one is loading.
    if (!switchScene()) return updater_->animate(seconds);
    if (tickStartHandler_) protectedCall([&] { tickStartHandler_(seconds); });
    // Takes the list out before running it. A function that defers another one adds to the fresh
    // list, which runs in the next tick, and the loop stays valid.
    for (const auto& f : std::exchange(deferred_, {})) protectedCall(f);
    // Checks again, as a deferred call may have changed the scene.
    if (!switchScene()) return updater_->animate(seconds);
    input_->dispatch(roots());

    // Input handlers may have changed the scene, too. The stages below must run on the new scene
    // or not at all.
    if (!switchScene()) return updater_->animate(seconds);
    updater_->enterLoadedPages();
    updater_->runActions(seconds);
    updater_->animate(seconds);
    updater_->update(seconds);
    updater_->runTimers(seconds);
    updater_->releaseRemoved();
    time_ += seconds;
}

void Director::draw(Canvas& canvas) {
    updater_->withOutgoing([&] {
        SceneDrawer drawer(canvas);
        for (const auto& root : roots()) drawer.draw(*root);
    });
}

// --- input ------------------------------------------------------------------------------------------------

std::vector<Ref<Node>> Director::roots() const {
    // Leaves out the null scene, as draw() dereferences every root.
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

Ref<Node> Director::hitTest(Point world) const {
    return InputRouter::hitTest(roots(), world);
}

std::optional<Point> Director::findTapPoint(const Node& node) const {
    // Tries the middle first, then points further out, as other nodes may cover a part of the node.
    static constexpr std::array STEPS{0.5F, 0.3F, 0.7F, 0.1F, 0.9F};
    const Rect screen{0, 0, screen_.width, screen_.height};
    for (const float y : STEPS) {
        for (const float x : STEPS) {
            const Point spot = node.toWorld({x * node.size().width, y * node.size().height});
            // Compares with the node itself, so a point where a child or another node takes the
            // tap doesn't count. In a box of 100 x 40 the first tries are (50, 20) and (30, 20).
            if (screen.contains(spot) && hitTest(spot).get() == &node) return spot;
        }
    }
    return std::nullopt;
}

std::vector<Ref<Node>> Director::findHittable() const {
    auto nodes = InputRouter::findTouchEnabled(roots());
    std::erase_if(nodes, [this](const auto& node) { return !findTapPoint(*node); });
    return nodes;
}

std::vector<Ref<Node>> Director::findTappable() const {
    auto nodes = findHittable();
    std::erase_if(nodes,
                  [this](const auto& node) { return !input_->acceptsPress(*node, *findTapPoint(*node)); });
    return nodes;
}

}  // namespace engine
