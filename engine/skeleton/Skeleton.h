#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Pictures on bones, moved by named animations on up to eight tracks. A running animation overrides those on
// lower tracks and all ended ones. Child nodes use the skeleton's coordinates.
class Skeleton : public Node {
  public:
    // path: without file extension; path.json and path.atlas are read. A missing skeleton draws nothing, and
    // its one-shot animations end at the next update, so that code that waits for them continues.
    explicit Skeleton(const std::string& path);
    ~Skeleton() override;

    bool hasAnimation(const std::string& name) const;
    bool hasBone(const std::string& name) const;
    std::vector<std::string> animations() const;
    double duration(const std::string& name) const;  // seconds; 0 for unknown animations
    // Replaces the animation of the track. Returns whether the new one exists.
    bool set(int track, const std::string& name, bool loop);
    bool play(const std::string& name, bool loop = false) { return set(0, name, loop); }
    // Plays the animation after the current and queued ones. A loop then ends with its current pass.
    bool queue(int track, const std::string& name, bool loop);
    void clear(int track);
    void clearAll();

    // Sets the handler for ends of animations. It is called when an animation ends, or when a running one is
    // replaced or cleared (inside that call). Handlers may set, queue and clear animations, or remove the
    // node.
    void onEnd(std::function<void(int track, const std::string& animation)> f);
    void onEvent(std::function<void(int track, const std::string& event)> f);

    void setTimeScale(double scale);
    void setBlendTime(double seconds);  // from the current pose to an animation started by set() or play()
    // Advances the pose without calling handlers. An end is reported in the next update.
    void advance(double seconds);
    // Adds a child at the rest position of the bone, with the bone's scale.
    void addToBone(const std::string& bone, const Ref<Node>& child);
    // Returns the index of the box of the current pose that contains the point, or -1.
    int boxAt(Point world) const;
    Rect bounds() const;  // of the setup pose, in local coordinates
    // Returns the bounds of what the setup pose draws on these bones and on their children.
    using BoneFilter = std::function<bool(const std::string& bone)>;
    Rect drawnBounds(const BoneFilter& bones) const;
    // Applies the map to these bones from now on, in addition to their animations.
    void transformBones(const BoneFilter& bones, const Transform& map);

    void draw(Canvas& canvas) override;

  protected:
    void animate(double dt) override;

  private:
    std::vector<bool> slotsOn(const BoneFilter& bones) const;

    struct State;
    std::unique_ptr<State> state_;
};

}  // namespace engine
