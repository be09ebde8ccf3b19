#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/MessageHub.h"
#include "engine/base/Ref.h"
#include "engine/scene/Timer.h"
#include "engine/scene/Touch.h"

namespace engine {

class Action;
class Canvas;

// An element of the scene tree. A parent owns its children. Positions of children count from the lower left
// corner of the parent's box, whatever its anchor; scale and rotation are applied about the anchor.
class Node : public std::enable_shared_from_this<Node> {
  public:
    Node();
    virtual ~Node();
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;
    virtual void init() {}

    // --- place and look -------------------------------------------------------------------------------
    Point position() const { return position_; }
    void setPosition(Point position);
    void setPosition(float x, float y) { setPosition(Point{x, y}); }
    void setX(float x) { setPosition(x, position_.y); }
    void setY(float y) { setPosition(position_.x, y); }
    Point anchor() const { return anchor_; }
    void setAnchor(Point fraction);  // does not change the position, so the node moves on screen
    void setAnchor(float x, float y) { setAnchor(Point{x, y}); }
    Size size() const { return size_; }
    virtual void setSize(Size size);
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScale(float both) { setScale(both, both); }
    void setScale(float x, float y);
    void setScaleX(float x) { setScale(x, scaleY_); }
    float rotation() const { return rotation_; }
    void setRotation(float clockwiseDegrees);
    bool visible() const { return visible_; }
    virtual void setVisible(bool visible);
    // Shows the node as if turned about its vertical or horizontal axis: width or height follows the cosine.
    void setFlipAngles(float aboutVertical, float aboutHorizontal);
    // Whether the node and all its parents are visible, on or off the screen.
    bool isVisibleInTree() const;
    // Returns the tick in which the node, with all its parents, last became visible.
    unsigned visibleSince() const;
    int opacity() const { return opacity_; }  // 0 to 255
    void setOpacity(int opacity);
    Color color() const { return color_; }
    virtual void setColor(Color color);
    // Whether the node's opacity also applies to its children. Off by default.
    void setCascadeOpacity(bool on);
    void setCascadeColor(bool on);
    // Restricts drawing and touches of the children to the node's box. Nested boxes intersect. Off by
    // default.
    void setClipping(bool on) { clips_ = on; }
    bool clips() const { return clips_; }
    // Drawing order among siblings. Equal ones are drawn in the order of adding, negative ones behind the
    // parent's own picture.
    int z() const { return z_; }
    void setZ(int z);
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }

    // --- tree -----------------------------------------------------------------------------------------
    // Adds a node and returns it: auto label = add(create<Label>(...), 5). A node that has another parent is
    // moved, and keeps its handlers, actions and look.
    template <class T>
    Ref<T> add(Ref<T> child, int z) {
        child->setZ(z);
        addChild(child);
        return child;
    }
    template <class T>
    Ref<T> add(Ref<T> child) {
        addChild(child);
        return child;
    }
    // Removes the node for good and ends all actions, timers, touches and listeners of its subtree. Safe
    // inside any callback of the node itself, its parent or its scene.
    void remove();
    void removeChildren();
    // Takes the node off the tree, so that it can be added again later.
    Ref<Node> detach();
    Node* parent() const { return parent_; }
    const std::vector<Ref<Node>>& children() const { return children_; }
    Ref<Node> childByName(std::string_view name) const;
    // Returns the first matching descendant, depth first.
    Ref<Node> findByTag(int tag) const;
    Ref<Node> findByName(std::string_view name) const;
    template <class T>
    Ref<T> find(std::string_view name) const {
        return std::dynamic_pointer_cast<T>(findByName(name));
    }
    // Makes the node wait until the requested pictures are loaded, before it enters the running scene. What
    // it replaces stays visible and moving until then. Nodes that cover the screen and take touches wait
    // without this.
    void setWaitsForPictures(bool waits) { waitsForPictures_ = waits; }
    bool running() const { return running_; }        // whether it is on the running scene or the overlay
    bool wasRemoved() const { return wasRemoved_; }  // whether it was removed for good

    // --- places on the screen -------------------------------------------------------------------------
    Point toWorld(Point local) const;
    Point toLocal(Point world) const;
    Point worldPosition() const;  // of the anchor
    Rect box() const;             // in the parent's coordinates
    // Returns the transform from the node's to its parent's coordinates.
    const Transform& localTransform() const {
        if (isTransformDirty_) updateLocalTransform();
        return local_;
    }
    Transform worldTransform() const;

    // --- life cycle: an override also calls the base ----------------------------------------------------
    virtual void onEnter() {}
    virtual void onExit() {}
    virtual void onCleanup() {}

    // --- time: only while running(), also for hidden nodes ------------------------------------------------
    virtual void update(double) {}
    void scheduleUpdate();
    void unscheduleUpdate();
    void run(Ref<Action> action, int tag = 0);
    void stopActions();
    void stopActions(int tag);
    int actionCount() const;
    // Whether the action that is being stepped must end, as one of its parts has stopped it or removed its
    // node from the screen. Called by actions that consist of others, after each of them.
    static bool isActionInterrupted();
    TimerHandle every(double interval, std::function<void(double elapsed)> f);
    TimerHandle after(double delay, std::function<void()> f);

    // --- input ------------------------------------------------------------------------------------------
    void setTouchEnabled(bool on);
    bool touchEnabled() const;
    void onTouch(TouchHandler handler);   // gets all four phases; enables touch
    void onTap(std::function<void()> f);  // on release inside the node; enables touch
    // Sets the size of the touch area. Its centre is that of the node's box, moved by `shift`.
    void setTouchSize(Size size, Point shift = {});
    virtual bool hit(Point world) const;
    // Marks a node whose taps, also on its children, spend something, raise a stake or give something up. It
    // ignores a player who was already tapping there before it appeared: see RepeatTapFilter.
    void setCostly(bool isCostly);
    bool costly() const;
    // Marks a node whose taps, also on its children, lead to another page. It ignores quickly repeated taps
    // if it appeared after the first: see RepeatTapFilter.
    void setChangesPage(bool changesPage);
    bool changesPage() const;
    // Sets the handler for released keys. The topmost node gets a key first. Only nodes on the screen get
    // keys.
    void onKey(KeyHandler handler);
    // Receives each phase of a press. Widgets override it to show their pressed look.
    virtual void handleTouch(const Touch& touch);
    // Whether the node takes over a press that a descendant holds. Called when the finger moves. The
    // descendant then gets Canceled, and this node gets the press from its first point on.
    virtual bool wantsDrag(const Touch&) const { return false; }

    // --- messages: only while running() or waiting for pictures -------------------------------------------
    template <class M>
    void listen(MessageHub& hub, std::function<void(const M&)> f) {
        addSubscription(hub.on<M>([this, f = std::move(f)](const M& message) {
            if (running_ || isPending()) f(message);
        }));
    }

    // Draws the node itself, in its local coordinates (0,0 = lower left of its box).
    virtual void draw(Canvas&) {}
    // Called before and after the children are drawn if they are clipped. Clips to the box by default.
    virtual void openClip(Canvas& canvas);
    virtual void closeClip(Canvas& canvas);

  protected:
    // Advances what also moves while the next scene is loading, like skeletons. Called once a tick, before
    // update().
    virtual void animate(double) {}
    void setAnimated(bool on);

  private:
    friend class Director;
    friend class InputRouter;
    friend class NodeList;
    friend class SceneDrawer;
    friend class SceneUpdater;
    struct Extras;  // touch, keys, actions, timers, subscriptions: most nodes have none

    Extras& extras();
    void addSubscription(Subscription subscription);
    bool isPending() const;  // waits for pictures, or a parent does
    bool isPage() const;
    void updateLocalTransform() const;
    void markVisible();

    void addChild(Ref<Node> child);
    void insertSorted(Ref<Node> child);
    Ref<Node> takeChild(Node& child);
    void enterWhenLoaded();  // enters at once, or when the requested pictures are loaded
    void enter();
    void exit();
    void cleanup();
    void releaseCallbacks();  // frees what callbacks hold, once none of them can be running
    void joinPasses();
    void leavePasses();
    void stepActions(double dt);
    void stepTimers(double dt);

    // The fields that drawing needs stand first, for the processor's cache.
    std::vector<Ref<Node>> children_;
    mutable Transform local_;
    mutable Point pivot_;  // from the lower left corner to the position, scaled and rotated
    Color color_;
    int opacity_ = 255;
    int z_ = 0;
    mutable bool isTransformDirty_ = false;
    bool visible_ = true;
    bool cascadeOpacity_ = false;
    bool cascadeColor_ = false;
    bool clips_ = false;

    bool waitsForPictures_ = false;
    bool isPending_ = false;  // waits for pictures before it enters
    bool running_ = false;
    bool wasRemoved_ = false;
    bool updates_ = false;
    bool animated_ = false;
    Point position_;
    Point anchor_;
    Size size_;
    float scaleX_ = 1;
    float scaleY_ = 1;
    float rotation_ = 0;
    float flipScaleX_ = 1;
    float flipScaleY_ = 1;
    int tag_ = -1;
    unsigned visibleSinceTick_ = 0;                 // when it was last shown or entered
    unsigned addOrder_ = 0;                         // order among siblings
    unsigned addedCount_ = 0;                       // number of children ever added
    std::array<int, 4> passIndex_{-1, -1, -1, -1};  // in the lists of SceneUpdater
    Node* parent_ = nullptr;
    std::string name_;
    std::unique_ptr<Extras> extras_;
};

}  // namespace engine
