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

// A thing in the scene tree. The parent owns its children. Children count from the lower-left corner of the
// parent's box whatever its anchor; scale and rotation turn about the anchor.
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
    // Seen as if turned about its vertical or horizontal axis: width or height follow the cosine.
    void setFlipAngles(float aboutVertical, float aboutHorizontal);
    // Visible with all its parents (whether or not on screen).
    bool isVisibleInTree() const;
    // The tick in which it came in sight, with all its parents.
    unsigned visibleSince() const;
    int opacity() const { return opacity_; }  // 0 to 255
    void setOpacity(int opacity);
    Color color() const { return color_; }
    virtual void setColor(Color color);
    // Off by default. On: the node's opacity reaches its children, of every kind.
    void setCascadeOpacity(bool on);
    void setCascadeColor(bool on);
    // Children are drawn and touched only inside the node's box; nested boxes intersect. Off by default.
    void setClipping(bool on) { clips_ = on; }
    bool clips() const { return clips_; }
    // Order among siblings; equal ones draw in order of adding, negative ones behind the parent's own
    // picture.
    int z() const { return z_; }
    void setZ(int z);
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }

    // --- tree -----------------------------------------------------------------------------------------
    // Adds a node and hands it back: auto label = add(create<Label>(...), 5). A node that still has a parent
    // changes over alive: it keeps its handlers, actions and look.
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
    // Takes the node off the tree and ends everything under it: actions, timers, touches, listeners. Safe
    // inside any callback of the node itself, its parent or its scene.
    void remove();
    void removeChildren();
    // Takes the node off the tree but keeps it usable; it can be added again later.
    Ref<Node> detach();
    Node* parent() const { return parent_; }
    const std::vector<Ref<Node>>& children() const { return children_; }
    Ref<Node> childByName(std::string_view name) const;
    // First descendant, depth first.
    Ref<Node> findByTag(int tag) const;
    Ref<Node> findByName(std::string_view name) const;
    template <class T>
    Ref<T> find(std::string_view name) const {
        return std::dynamic_pointer_cast<T>(findByName(name));
    }
    // A page comes whole: it enters the running scene when all pictures are there that it shows at once. What
    // was there before stays meanwhile, and moves on. What covers the screen and takes its taps does so by
    // itself.
    void setWaitsForPictures(bool waits) { waitsForPictures_ = waits; }
    bool running() const { return running_; }  // on the running scene
    bool gone() const { return gone_; }        // removed for good

    // --- places on the screen -------------------------------------------------------------------------
    Point toWorld(Point local) const;
    Point toLocal(Point world) const;
    Point worldPosition() const;  // of the anchor
    Rect box() const;             // in the parent's coordinates
    // Node to parent.
    const Transform& localTransform() const {
        if (isTransformDirty_) updateLocalTransform();
        return local_;
    }
    Transform worldTransform() const;

    // --- life: an override calls the base first ---------------------------------------------------------
    virtual void onEnter() {}
    virtual void onExit() {}
    virtual void onCleanup() {}

    // --- time, only while on the running scene; hidden nodes go on running -------------------------------
    virtual void update(double) {}
    void scheduleUpdate();
    void unscheduleUpdate();
    void run(Ref<Action> action, int tag = 0);
    void stopActions();
    void stopActions(int tag);
    int actionCount() const;
    TimerHandle every(double interval, std::function<void(double elapsed)> f);
    TimerHandle after(double delay, std::function<void()> f);

    // --- input ------------------------------------------------------------------------------------------
    void setTouchEnabled(bool on);
    bool touchEnabled() const;
    void onTouch(TouchHandler handler);   // hears all four phases; enables touch
    void onTap(std::function<void()> f);  // released inside; enables touch
    // Hit area, centred on the node's box or so far beside its middle.
    void setTouchSize(Size size, Point shift = {});
    virtual bool hit(Point world) const;
    // A tap on it, or on what it holds, spends something, raises a stake or gives something up. Whoever was
    // tapping there before it came has to rest first: see TappingFinger.
    void setCostly(bool isCostly);
    bool costly() const;
    // A tap on it, or on what it holds, leads elsewhere. Two quick taps are one step: when the first has
    // brought it, or laid it bare, the second isn't meant for it.
    void setChangesPage(bool changesPage);
    bool changesPage() const;
    // Heard on key release, top-most node first, while the node is on screen.
    void onKey(KeyHandler handler);
    // The press goes through these; widgets override it to show their pressed look.
    virtual void handleTouch(const Touch& touch);
    // Asked on every move of a press that a descendant holds. Yes: the descendant hears Canceled and the
    // press, from its first point on, is this node's.
    virtual bool wantsDrag(const Touch&) const { return false; }

    // --- messages, heard only while the node is on the running scene, or about to come -------------------
    template <class M>
    void listen(MessageHub& hub, std::function<void(const M&)> f) {
        addSubscription(hub.on<M>([this, f = std::move(f)](const M& message) {
            if (running_ || isPending()) f(message);
        }));
    }

    // The node's own picture, in its local coordinates (0,0 = lower left of its box).
    virtual void draw(Canvas&) {}
    // Around the children when they are clipped: to the box, unless a node knows a finer way.
    virtual void openClip(Canvas& canvas);
    virtual void closeClip(Canvas& canvas);

  protected:
    // Called once a tick before the node updates: skeletons and particles move here.
    virtual void animate(double) {}
    void setAnimated(bool on);

  private:
    friend class CurrentAction;
    friend class Director;
    friend class InputRouter;
    friend class NodeList;
    friend class SceneDrawer;
    friend class SceneUpdater;
    struct Extras;  // touch, keys, actions, timers, subscriptions: most nodes have none

    Extras& extras();
    void addSubscription(Subscription subscription);
    bool isPending() const;  // or what it belongs to
    bool isPage() const;
    void updateLocalTransform() const;
    void markVisible();

    void addChild(Ref<Node> child);
    void insertSorted(Ref<Node> child);
    Ref<Node> takeChild(Node& child);
    void enterWhenLoaded();  // enters at once, or as soon as its pictures are there
    void enter();
    void exit();
    void cleanup();
    void releaseCallbacks();  // drops what callbacks hold, once none of them can be running any more
    void joinPasses();
    void leavePasses();
    void stepActions(double dt);
    bool isActionInterrupted(std::size_t place) const;
    void stepTimers(double dt);

    // What the drawing walk needs comes first and together.
    std::vector<Ref<Node>> children_;
    mutable Transform local_;
    mutable Point pivot_;  // from the lower-left corner to the position, scaled and turned
    Color color_;
    int opacity_ = 255;
    int z_ = 0;
    mutable bool isTransformDirty_ = false;
    bool visible_ = true;
    bool cascadeOpacity_ = false;
    bool cascadeColor_ = false;
    bool clips_ = false;

    bool waitsForPictures_ = false;
    bool isPending_ = false;  // but not there yet
    bool running_ = false;
    bool gone_ = false;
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
    unsigned visibleSinceTick_ = 0;                 // the tick in which it was last shown or entered
    unsigned addOrder_ = 0;                         // order of adding among siblings
    unsigned addedCount_ = 0;                       // children that were ever added
    std::array<int, 4> passIndex_{-1, -1, -1, -1};  // places in the stage's lists, one for each pass
    Node* parent_ = nullptr;
    std::string name_;
    std::unique_ptr<Extras> extras_;
};

}  // namespace engine
