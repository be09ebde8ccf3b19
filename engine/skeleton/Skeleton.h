#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace engine {

// Pictures on bones, moved by named animations on up to eight tracks; a higher track overrides the pose of
// the lower ones. Other nodes can be children, in the skeleton's coordinates.
class Skeleton : public Node {
  public:
    // path without ending: path.json, path.atlas and the atlas' page. A missing one draws nothing, and its
    // one-shot animations end at the next update, so that whoever waits goes on.
    explicit Skeleton(const std::string& path);
    ~Skeleton() override;

    bool hasAnimation(const std::string& name) const;
    bool hasBone(const std::string& name) const;
    std::vector<std::string> animations() const;
    double duration(const std::string& name) const;  // 0 when unknown
    // Replaces what runs on the track. Says whether the animation exists.
    bool set(int track, const std::string& name, bool loop);
    bool play(const std::string& name, bool loop = false) { return set(0, name, loop); }
    // Follows the current entry (a loop: at the end of its pass; an empty track: at once).
    bool queue(int track, const std::string& name, bool loop);
    void clear(int track);
    void clearAll();

    // End: once per entry, when a one-shot finishes (in the next update) or an unfinished entry is replaced
    // or cleared (inside that call). Handlers may set, queue, clear or remove the node.
    void onEnd(std::function<void(int track, const std::string& animation)> f);
    void onEvent(std::function<void(int track, const std::string& event)> f);

    void setTimeScale(double scale);
    void setBlendTime(double seconds);  // between two animations of a track
    // Moves the pose on without raising anything; an end follows in the next update.
    void advance(double seconds);
    // Adds a child where that bone rests, as large as the bone has it.
    void addToBone(const std::string& bone, const Ref<Node>& child);
    // Index of the touched box of the current pose, or -1.
    int boxAt(Point world) const;
    Rect bounds() const;  // of the setup pose, in local coordinates
    // Of what is drawn on these bones, and on those that hang on them.
    using BoneFilter = std::function<bool(const std::string& bone)>;
    Rect drawnBounds(const BoneFilter& bones) const;
    // These bones are shown through the map from now on, whatever moves them.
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
