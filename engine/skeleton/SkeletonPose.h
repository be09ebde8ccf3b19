#pragma once

#include <vector>

#include "engine/skeleton/AnimationTracks.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

// Where every bone is and what every slot shows at one moment.
class SkeletonPose {
  public:
    explicit SkeletonPose(const SkeletonData& data);

    // The setup pose, changed by each entry in turn: later ones win where both move something.
    void apply(const std::vector<const AnimationTracks::Entry*>& entries);
    // Between an older pose (share 0) and this one (share 1).
    void blendFrom(const SkeletonPose& older, float share);

    // The bone, with all that hangs on it, is shown through this map, whatever moves it.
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
        Transform ownTransform;  // outermost
    };

    void updateTransforms();

    const SkeletonData* data_;
    std::vector<Bone> bones_;
    std::vector<Transform> boneTransforms_;
    std::vector<Slot> slots_;
};

}  // namespace engine
