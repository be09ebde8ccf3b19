#include "engine/skeleton/Skeleton.h"

#include <algorithm>
#include <optional>
#include <utility>
#include <vector>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/skeleton/AnimationTracks.h"
#include "engine/skeleton/SkeletonPose.h"

namespace engine {
namespace {

// The smallest box around all pictures added to it.
class Bounds {
  public:
    // Adds `part` of a picture of size `whole` whose centre is moved by `transform`.
    void add(const Transform& transform, const Rect& part, Size whole) {
        for (const float x : {part.x, part.x + part.width}) {
            for (const float y : {part.y, part.y + part.height}) {
                const Point p = transform.apply({x - whole.width / 2, y - whole.height / 2});
                if (!std::exchange(hasAny_, true)) low_ = high_ = p;
                low_ = {std::min(low_.x, p.x), std::min(low_.y, p.y)};
                high_ = {std::max(high_.x, p.x), std::max(high_.y, p.y)};
            }
        }
    }
    Rect rect() const { return {low_.x, low_.y, high_.x - low_.x, high_.y - low_.y}; }

  private:
    Point low_, high_;
    bool hasAny_ = false;
};

}  // namespace

struct Skeleton::State {
    explicit State(const std::string& p)
        : path(p), data(Engine::get().dataCache().get<SkeletonData>(p, SkeletonData::load)), pose(*data) {
        for (const auto& page : data->atlasPages) page->request();
    }

    std::string path;
    std::shared_ptr<const SkeletonData> data;
    AnimationTracks tracks;
    SkeletonPose pose;
    bool isPoseDirty = false;  // whether the pose must be computed again
    double timeScale = 1;

    double blendTime = 0;
    double blendLeft = 0;
    std::optional<SkeletonPose> blendedFrom;

    AnimationTracks::Entry entry(const std::string& name, bool loop) const {
        const auto found = data->animations.find(name);
        if (found != data->animations.end()) return {name, &found->second, loop};
        if (!data->bones.empty()) Log::errorOnce("skeleton " + path + ": no animation \"" + name + "\"");
        return {name, nullptr, loop};
    }

    void beginBlend() {
        if (blendTime <= 0) return;
        blendedFrom = currentPose();
        blendLeft = blendTime;
    }

    // Returns the current pose. If all tracks are cleared, the last pose remains.
    const SkeletonPose& currentPose() {
        if (!isPoseDirty) return pose;
        isPoseDirty = false;
        const auto entries = tracks.entriesByPriority();
        if (entries.empty()) return pose;
        pose.apply(entries);
        if (blendedFrom) pose.blendFrom(*blendedFrom, static_cast<float>(1 - blendLeft / blendTime));
        return pose;
    }
};

Skeleton::Skeleton(const std::string& path) : state_(std::make_unique<State>(path)) {
    state_->tracks.callbacksDisabled = [this] { return wasRemoved(); };
    setAnimated(true);
}

Skeleton::~Skeleton() = default;

bool Skeleton::hasAnimation(const std::string& name) const {
    return state_->data->animations.contains(name);
}

bool Skeleton::hasBone(const std::string& name) const {
    return std::ranges::count(state_->data->bones, name, &SkeletonData::Bone::name) > 0;
}

std::vector<std::string> Skeleton::animations() const {
    std::vector<std::string> names;
    for (const auto& [name, animation] : state_->data->animations) names.push_back(name);
    return names;
}

double Skeleton::duration(const std::string& name) const {
    const auto found = state_->data->animations.find(name);
    return found == state_->data->animations.end() ? 0 : found->second.duration;
}

bool Skeleton::set(int track, const std::string& name, bool loop) {
    state_->beginBlend();
    state_->tracks.set(track, state_->entry(name, loop));
    state_->isPoseDirty = true;
    return hasAnimation(name);
}

bool Skeleton::queue(int track, const std::string& name, bool loop) {
    state_->tracks.queue(track, state_->entry(name, loop));
    state_->isPoseDirty = true;
    return hasAnimation(name);
}

void Skeleton::clear(int track) {
    state_->tracks.clear(track);
    state_->isPoseDirty = true;
}

void Skeleton::clearAll() {
    for (int track = 0; track < AnimationTracks::COUNT; ++track) clear(track);
}

void Skeleton::onEnd(std::function<void(int track, const std::string& animation)> f) {
    state_->tracks.onEnd = std::move(f);
}

void Skeleton::onEvent(std::function<void(int track, const std::string& event)> f) {
    state_->tracks.onEvent = std::move(f);
}

void Skeleton::setTimeScale(double scale) {
    state_->timeScale = std::max(scale, 0.0);
}

void Skeleton::setBlendTime(double seconds) {
    state_->blendTime = seconds;
}

void Skeleton::advance(double seconds) {
    state_->tracks.advance(seconds);
    state_->isPoseDirty = true;
}

void Skeleton::animate(double dt) {
    const double step = dt * state_->timeScale;
    // Removed pages and scenes stay visible until their successor is loaded, but call no handler any more.
    if (wasRemoved() || Engine::get().director().hasSceneChange()) return advance(step);
    state_->blendLeft -= dt;
    if (state_->blendLeft <= 0) state_->blendedFrom.reset();
    state_->isPoseDirty = true;
    state_->tracks.step(step);
}

void Skeleton::addToBone(const std::string& bone, const Ref<Node>& child) {
    const auto& bones = state_->data->bones;
    const auto found = std::ranges::find(bones, bone, &SkeletonData::Bone::name);
    add(child);
    if (found == bones.end()) return;
    child->setPosition(SkeletonPose(*state_->data).bone(static_cast<int>(found - bones.begin())).apply({}));
    child->setScale(found->scale.x);
}

int Skeleton::boxAt(Point world) const {
    const Point local = toLocal(world);
    const SkeletonPose& pose = state_->currentPose();
    for (std::size_t i = 0; i < state_->data->boxes.size(); ++i) {
        const auto& box = state_->data->boxes[i];
        if (box.bone < 0) continue;
        bool inside = false;  // by the even-odd rule, with a ray to the right
        const std::size_t count = box.outline.size();
        for (std::size_t corner = 0; corner < count; ++corner) {
            const Point a = pose.bone(box.bone).apply(box.outline[corner]);
            const Point b = pose.bone(box.bone).apply(box.outline[(corner + 1) % count]);
            if ((a.y > local.y) == (b.y > local.y)) continue;
            if (local.x < a.x + (b.x - a.x) * (local.y - a.y) / (b.y - a.y)) inside = !inside;
        }
        if (inside) return static_cast<int>(i);
    }
    return -1;
}

Rect Skeleton::bounds() const {
    const SkeletonPose setup(*state_->data);
    Bounds bounds;
    for (const auto& slot : setup.slots()) {
        if (slot.picture)
            bounds.add(slot.transform, {0, 0, slot.picture->size.width, slot.picture->size.height},
                       slot.picture->size);
    }
    return bounds.rect();
}

std::vector<bool> Skeleton::slotsOn(const BoneFilter& bones) const {
    const SkeletonData& data = *state_->data;
    std::vector<bool> wanted;
    for (const auto& bone : data.bones)
        wanted.push_back(bones(bone.name) ||
                         (bone.parent >= 0 && wanted[static_cast<std::size_t>(bone.parent)]));
    std::vector<bool> found;
    for (const auto& slot : data.slots) found.push_back(wanted[static_cast<std::size_t>(slot.bone)]);
    return found;
}

Rect Skeleton::drawnBounds(const BoneFilter& bones) const {
    const SkeletonPose setup(*state_->data);
    const std::vector<bool> wanted = slotsOn(bones);
    Bounds bounds;
    for (std::size_t i = 0; i < wanted.size(); ++i) {
        const auto& slot = setup.slots()[i];
        if (slot.picture && slot.color.a > 0 && wanted[i])
            bounds.add(slot.transform, slot.picture->trimmed, slot.picture->size);
    }
    return bounds.rect();
}

void Skeleton::transformBones(const BoneFilter& bones, const Transform& map) {
    const auto& all = state_->data->bones;
    for (std::size_t i = 0; i < all.size(); ++i) {
        const int parent = all[i].parent;  // transforming a parent also transforms its children
        const bool isParentTransformed = parent >= 0 && bones(all[static_cast<std::size_t>(parent)].name);
        if (bones(all[i].name) && !isParentTransformed) state_->pose.transformBone(static_cast<int>(i), map);
    }
    state_->isPoseDirty = true;
}

void Skeleton::draw(Canvas& canvas) {
    const Transform world = canvas.transform();
    const auto tint = canvas.tint();
    const auto& slots = state_->currentPose().slots();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const auto& [picture, paint, transform] = slots[i];
        if (!picture || paint.a <= 0) continue;
        const auto channel = [](float own, std::uint8_t node) {
            return static_cast<std::uint8_t>(std::clamp(own, 0.0F, 255.0F) * static_cast<float>(node) / 255);
        };
        canvas.setTransform(world * transform);
        canvas.setTint(
            {channel(paint.r, tint.color.r), channel(paint.g, tint.color.g), channel(paint.b, tint.color.b)},
            tint.opacity * std::min(paint.a / 255, 1.0F));
        canvas.setBlend(state_->data->slots[i].blend);
        const Size size = picture->size;
        canvas.drawSpriteFrame(*picture, {-size.width / 2, -size.height / 2, size.width, size.height});
    }
    canvas.setTransform(world);
    canvas.setTint(tint.color, tint.opacity);
}

}  // namespace engine
