#include "engine/skeleton/SkeletonPose.h"

namespace engine {

SkeletonPose::SkeletonPose(const SkeletonData& data)
    : data_(&data), bones_(data.bones.size()), places_(data.bones.size()), slots_(data.slots.size()) {
    shape({});
}

void SkeletonPose::shape(const std::vector<const AnimationTracks::Entry*>& entries) {
    for (Bone& bone : bones_) bone = {{}, 0, {1, 1}, bone.map};
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i].picture = data_->slots[i].picture;
        slots_[i].paint = data_->slots[i].paint;
    }
    for (const auto* entry : entries) {
        for (const auto& motion : entry->animation->bones) {
            Bone& bone = bones_[static_cast<std::size_t>(motion.bone)];
            if (!motion.move.keys.empty()) bone.move = motion.move.at(entry->time);
            if (!motion.turn.keys.empty()) bone.turn = motion.turn.at(entry->time);
            if (!motion.scale.keys.empty()) bone.scale = motion.scale.at(entry->time);
        }
        for (const auto& motion : entry->animation->slots) {
            Slot& slot = slots_[static_cast<std::size_t>(motion.slot)];
            if (!motion.paint.keys.empty()) slot.paint = motion.paint.at(entry->time);
            if (!motion.picture.keys.empty()) slot.picture = motion.picture.at(entry->time);
        }
    }
    placeBones();
}

void SkeletonPose::blendFrom(const SkeletonPose& older, float share) {
    const auto mix = [share](float from, float to) { return from + (to - from) * share; };
    for (std::size_t i = 0; i < bones_.size(); ++i) {
        const Bone& from = older.bones_[i];
        Bone& to = bones_[i];
        to = {{mix(from.move.x, to.move.x), mix(from.move.y, to.move.y)},
              mix(from.turn, to.turn),
              {mix(from.scale.x, to.scale.x), mix(from.scale.y, to.scale.y)},
              to.map};
    }
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        const auto& from = older.slots_[i].paint;
        auto& to = slots_[i].paint;
        to = {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
    }
    placeBones();
}

void SkeletonPose::rearrange(int bone, const Transform& map) {
    bones_[static_cast<std::size_t>(bone)].map = map;
    placeBones();
}

void SkeletonPose::placeBones() {
    for (std::size_t i = 0; i < bones_.size(); ++i) {
        const SkeletonData::Bone& setup = data_->bones[i];
        const Bone& now = bones_[i];
        const Transform place = placeOf(setup.position + now.move, setup.rotation + now.turn,
                                        {setup.scale.x * now.scale.x, setup.scale.y * now.scale.y});
        places_[i] = now.map * (setup.parent < 0 ? place : bone(setup.parent) * place);
    }
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i].place = bone(data_->slots[i].bone) * data_->slots[i].place;
    }
}

}  // namespace engine
