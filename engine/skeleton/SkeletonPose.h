#pragma once

#include <vector>

#include "engine/skeleton/AnimationTracks.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

// Transforms of all bones and contents of all slots at one moment.
class SkeletonPose {
  public:
    explicit SkeletonPose(const SkeletonData& data);

    // Starts from the setup pose and applies the entries in turn. Later entries override earlier ones.
    void apply(const std::vector<const AnimationTracks::Entry*>& entries);
    // Blends an older pose (share 0) with this one (share 1).
    void blendFrom(const SkeletonPose& older, float share);

    // Applies the map to the bone and its children, in addition to their animations.
    void transformBone(int bone, const Transform& map);

    struct Slot {
        SkeletonData::Picture picture;
        SkeletonData::FloatColor color;
        Transform transform;  // in the skeleton's coordinates
    };
    const std::vector<Slot>& slots() const { return slots_; }
    const Transform& bone(int index) const { return boneTransforms_[static_cast<std::size_t>(index)]; }

  private:
    struct Bone {
        Point move;
        float turn = 0;
        Point scale{1, 1};
        Transform ownTransform;  // applied after the animations
    };

    void updateTransforms();

    const SkeletonData* data_;
    std::vector<Bone> bones_;
    std::vector<Transform> boneTransforms_;
    std::vector<Slot> slots_;
};

}  // namespace engine
