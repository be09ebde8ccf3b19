/*
 * Computes where the bones and slots of a skeleton stand, from its setup data plus the offsets
 * that animations give. apply resets the offsets and layers the entries, blendFrom mixes in a
 * second pose, and transformBone sets an extra map for one bone. They all finish in
 * updateTransforms, which derives the bone transforms first and then places the slots on them. The
 * pose keeps only a pointer to the data, so the data must outlive it.
 */
#include "engine/skeleton/SkeletonPose.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

// Negates the angle because the sine and cosine turn anticlockwise. The first pair is the scaled x
// axis, the second the scaled y axis: 90 degrees with scale {2, 1} gives about {0, -2, 1, 0}.
Transform makeTransform(Point position, float clockwiseDegrees, Point scale) {
    const float angle = -clockwiseDegrees * std::numbers::pi_v<float> / 180;
    const float cos = std::cos(angle);
    const float sin = std::sin(angle);
    return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, position.x, position.y};
}

}  // namespace

SkeletonPose::SkeletonPose(const SkeletonData& data)
    : data_(&data), bones_(data.bones.size()), boneTransforms_(data.bones.size()), slots_(data.slots.size()) {
    // Fills the transforms with the setup pose, so that they are valid before the first animation.
    apply({});
}

void SkeletonPose::apply(const std::vector<const AnimationTracks::Entry*>& entries) {
    // Keeps ownTransform, so a map set by transformBone survives the next apply.
    for (Bone& bone : bones_) bone = {{}, 0, {1, 1}, bone.ownTransform};
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i].picture = data_->slots[i].picture;
        slots_[i].color = data_->slots[i].color;
    }
    for (const auto* entry : entries) {
        for (const auto& motion : entry->animation->bones) {
            Bone& bone = bones_[static_cast<std::size_t>(motion.bone)];
            // A track without keys leaves the value of earlier entries, so an entry overrides only
            // what it animates.
            if (!motion.move.keys.empty()) bone.move = motion.move.at(entry->time);
            if (!motion.turn.keys.empty()) bone.turn = motion.turn.at(entry->time);
            if (!motion.scale.keys.empty()) bone.scale = motion.scale.at(entry->time);
        }
        for (const auto& motion : entry->animation->slots) {
            Slot& slot = slots_[static_cast<std::size_t>(motion.slot)];
            if (!motion.color.keys.empty()) slot.color = motion.color.at(entry->time);
            if (!motion.picture.keys.empty()) slot.picture = motion.picture.at(entry->time);
        }
    }
    updateTransforms();
}

// Mixes linearly: from 10 to 20 with share 0.25 gives 12.5. Pictures and own transforms stay those
// of this pose. Both poses need the same numbers of bones and slots, as they are matched by index.
void SkeletonPose::blendFrom(const SkeletonPose& older, float share) {
    const auto mix = [share](float from, float to) { return from + (to - from) * share; };
    for (std::size_t i = 0; i < bones_.size(); ++i) {
        const Bone& from = older.bones_[i];
        Bone& to = bones_[i];
        to = {{mix(from.move.x, to.move.x), mix(from.move.y, to.move.y)},
              mix(from.turn, to.turn),
              {mix(from.scale.x, to.scale.x), mix(from.scale.y, to.scale.y)},
              to.ownTransform};
    }
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        const auto& from = older.slots_[i].color;
        auto& to = slots_[i].color;
        to = {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
    }
    updateTransforms();
}

void SkeletonPose::transformBone(int bone, const Transform& map) {
    // Replaces an earlier map of this bone; maps don't add up.
    bones_[static_cast<std::size_t>(bone)].ownTransform = map;
    updateTransforms();
}

void SkeletonPose::updateTransforms() {
    // Relies on parents standing before their children in the data, since a child reads the
    // parent's transform from this same pass.
    for (std::size_t i = 0; i < bones_.size(); ++i) {
        const SkeletonData::Bone& setup = data_->bones[i];
        const Bone& now = bones_[i];
        // Moves and turns add to the setup, scales multiply it, so 0 and 1 are the neutral values.
        const Transform local = makeTransform(setup.position + now.move, setup.rotation + now.turn,
                                              {setup.scale.x * now.scale.x, setup.scale.y * now.scale.y});
        // The own transform comes last, outside the parent's, and children inherit it through
        // their parent's result.
        boneTransforms_[i] = now.ownTransform * (setup.parent < 0 ? local : bone(setup.parent) * local);
    }
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i].transform = bone(data_->slots[i].bone) * data_->slots[i].transform;
    }
}

}  // namespace engine
