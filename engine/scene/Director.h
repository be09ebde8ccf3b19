#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Timer.h"

namespace engine {

class Canvas;
class InputRouter;
class SceneUpdater;

// Runs the scenes in ticks. In real time FrameClock chooses their length, otherwise it is 1/60 s.
class Director {
  public:
    static constexpr double TICK = 1.0 / 60.0;

    // preloadCheck: see SceneUpdater.
    explicit Director(Size screen, std::function<bool(Node& page)> preloadCheck = {});
    ~Director();
    Director(const Director&) = delete;
    Director& operator=(const Director&) = delete;
    static Director* current();  // null if there is none
    SceneUpdater& updater() { return *updater_; }

    // Returns the visible size in design points: at least 960 x 640, see fitScreen().
    Size screen() const { return screen_; }

    // Changes the scene before the next tick, or as soon as the pictures of the new scene are loaded. The old
    // scene exits before the new one enters, and gets no more events after the current tick.
    void replaceScene(Ref<Scene> scene);
    void pushScene(Ref<Scene> scene);
    void popScene();
    // Ends all scenes at once. Must be called outside a tick, before the services that scenes use are
    // destroyed.
    void endScenes();
    const Ref<Scene>& runningScene() const { return running_; }
    // Whether another scene is to replace the running one.
    bool hasSceneChange() const { return running_ != (sceneStack_.empty() ? nullptr : sceneStack_.back()); }
    // Whether a page or a change of scene is pending.
    bool isLoadingPages() const;
    // Node above all scenes that stays when scenes change, for notices and developer information.
    const Ref<Node>& overlay() const { return overlay_; }

    // Runs f before the next input and update of the scene, but not while the next scene is loading.
    void defer(std::function<void()> f);
    // Sets the function that runs before the deferred ones. The host reads its inbox there.
    void setTickStartHandler(std::function<void(double dt)> f) { tickStartHandler_ = std::move(f); }
    // Starts a timer that continues when the scene changes.
    TimerHandle every(double interval, std::function<void(double)> f) {
        return overlay_->every(interval, std::move(f));
    }
    TimerHandle after(double delay, std::function<void()> f) { return overlay_->after(delay, std::move(f)); }

    void tick(double seconds = TICK);
    double time() const { return time_; }  // simulated seconds since the start, without waits for scenes
    void draw(Canvas& canvas);

    // Queues input for the next tick, in design points.
    void pointerDown(Point world, FingerId finger = MOUSE);
    void pointerMove(Point world, FingerId finger = MOUSE);
    void pointerUp(Point world, FingerId finger = MOUSE);
    void keyReleased(Key key, int code);
    // Returns the node that a tap at this point would reach, or null.
    Ref<Node> hitTest(Point world) const;
    // Returns a point at which a tap reaches the node, if one of 25 points of its box does.
    std::optional<Point> findTapPoint(const Node& node) const;
    // Returns the nodes with such a point.
    std::vector<Ref<Node>> findHittable() const;
    // Returns the nodes with such a point that would not ignore the tap as a repeated one.
    std::vector<Ref<Node>> findTappable() const;

  private:
    // Returns false while the next scene is still loading.
    bool switchScene();
    std::vector<Ref<Node>> roots() const;  // in drawing order

    Size screen_;
    std::unique_ptr<SceneUpdater> updater_;
    std::unique_ptr<InputRouter> input_;
    Ref<Scene> running_;
    std::vector<Ref<Scene>> sceneStack_;  // scenes as they will be after the next change
    std::vector<Ref<Scene>> poppedScenes_;
    Ref<Node> overlay_;
    std::function<void(double)> tickStartHandler_;
    std::vector<std::function<void()>> deferred_;
    double time_ = 0;
};

// Returns the screen size in design points for a window: 960 x 640, extended in one direction to the shape of
// the window, but not beyond the size of the backgrounds. Narrower or wider windows have black bars.
Size fitScreen(Size window);

}  // namespace engine
