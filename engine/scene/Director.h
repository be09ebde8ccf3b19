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
class Timers;

// Runs the scenes, in ticks: as long as the display shows a frame, or 1/60 s where nobody watches.
class Director {
  public:
    static constexpr double TICK = 1.0 / 60.0;

    // preloadCheck: see Stage.
    explicit Director(Size screen, std::function<bool(Node& page)> preloadCheck = {});
    ~Director();
    Director(const Director&) = delete;
    Director& operator=(const Director&) = delete;
    static Director* current();  // null when none lives

    // Visible size in design points: at least 960 x 640, see fitScreen.
    Size screen() const { return screen_; }

    // The switch happens at the next tick border, or as soon as the new scene's pictures are there: the old
    // one exits before the new one enters, and hears nothing more.
    void replaceScene(Ref<Scene> scene);
    void pushScene(Ref<Scene> scene);
    void popScene();
    // Ends all scenes at once, not inside a tick: before what they use is taken down.
    void endScenes();
    const Ref<Scene>& runningScene() const { return running_; }
    // Whether another scene replaces the running one at the next tick border.
    bool hasSceneChange() const { return running_ != (sceneStack_.empty() ? nullptr : sceneStack_.back()); }
    // The running scene only waits for the next one.
    bool isSwitching() const { return isSwitching_; }
    // A page or scene is to come whose pictures are being read.
    bool isLoadingPages() const;
    // Above every scene and kept when scenes change: notes, developer display.
    const Ref<Node>& overlay() const { return overlay_; }

    // f runs between two ticks, before the next one: the only way in for answers from outside.
    void defer(std::function<void()> f);
    // Called at the start of every tick, before input and scene; for the host's inbox.
    void setTickStartHandler(std::function<void(double dt)> f) { tickStartHandler_ = std::move(f); }
    // Timers that belong to no node.
    TimerHandle every(double interval, std::function<void(double)> f);
    TimerHandle after(double delay, std::function<void()> f);

    void tick(double seconds = TICK);
    double time() const { return time_; }  // seconds of logic time since the start
    void draw(Canvas& canvas);

    // Input in design points, routed at the next tick.
    void pointerDown(Point world, FingerId finger = MOUSE);
    void pointerMove(Point world, FingerId finger = MOUSE);
    void pointerUp(Point world, FingerId finger = MOUSE);
    void keyReleased(Key key, int code);
    // What a tap there would reach, or nothing.
    Ref<Node> hitTest(Point world) const;
    // A point where a tap reaches the node, if it shows anywhere.
    std::optional<Point> findTapPoint(const Node& node) const;
    // All nodes that take touches where their middle (or another spot of them) shows.
    std::vector<Ref<Node>> findHittable() const;
    // Those of them that hear a tap there now.
    std::vector<Ref<Node>> findTappable() const;

  private:
    // False: the next scene is still to come.
    bool switchScene();
    std::vector<Ref<Node>> roots() const;  // in drawing order

    Size screen_;
    std::unique_ptr<SceneUpdater> updater_;
    std::unique_ptr<InputRouter> input_;
    std::unique_ptr<Timers> timers_;
    Ref<Scene> running_;
    std::vector<Ref<Scene>> sceneStack_;  // the stack of scenes as it will be after the next tick border
    std::vector<Ref<Scene>> poppedScenes_;
    Ref<Node> overlay_;
    std::function<void(double)> tickStartHandler_;
    std::vector<std::function<void()>> deferred_;
    bool isSwitching_ = false;
    double time_ = 0;
};

// 960 x 640, grown in one direction to the shape of the window, as far as there is something to see: a
// narrower or wider one shows black bars.
Size fitScreen(Size window);

}  // namespace engine
