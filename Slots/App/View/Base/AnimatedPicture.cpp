#include "Slots/App/View/Base/AnimatedPicture.h"

#include <algorithm>
#include <filesystem>
#include <utility>

namespace slots {
namespace {

constexpr int TRACKS = 8;
// Where less of the picture is seen, the reels leave no room for a large figure.
constexpr float TABLET = 1040;
constexpr float SMALLEST = 0.4F;
constexpr float MARGIN = 10;  // for an arm that it lifts
constexpr float POST = 34;    // of the reels' frame
constexpr float BOTTOM_BAR = 85;
constexpr float SCENERY = 1400;  // as wide as that is what the whole screen shows
constexpr int NEAR = 11;         // before a moon and what else a machine hangs into its sky

std::string skeletonOf(const std::string& picture) {
    const std::filesystem::path file(picture);
    return (file.parent_path() / "Spine" / file.stem()).string();
}

}  // namespace

void LivingPicture::init() {
    Sprite::init();
    setCascadeColor(true);
    setCascadeOpacity(true);
    moveTogether();
    bringToLife();
}

void LivingPicture::setPicture(const std::string& file) {
    const std::string old = picture();
    Sprite::setPicture(file);
    if (picture() == old) return;
    moveTogether();
    bringToLife();
}

void LivingPicture::setCast(const std::string& cast) {
    if (std::exchange(cast_, cast) != cast) bringToLife();
}

Ref<Sprite> LivingPicture::mirrorOnLeft() {
    const Size screen = screenSize();
    const float rightEdge = toLocal({screen.width, 0}).x;
    const auto leftHalf = add(create<Panel>(Size{screen.width / 2, size().height}));
    leftHalf->setX(rightEdge - screen.width);
    leftHalf->setClipping(true);
    const auto image = leftHalf->add(create<Sprite>(picture()));
    image->setScaleX(-1);
    image->setAnchor(0, 0);
    image->setX(rightEdge);
    return image;
}

void LivingPicture::moveTogether() {
    constexpr float WIDE = 1120, CLOSEST = 0.87F;
    if (!frame() || frame()->size.width < SCENERY) return;
    narrowed_ = std::clamp(screenSize().width / WIDE, CLOSEST, 1.0F);
    setSize({frame()->size.width * narrowed_, frame()->size.height});
}

void LivingPicture::bringToLife() {
    if (life_) std::exchange(life_, nullptr)->remove();
    const std::string skeleton = skeletonOf(picture()) + cast_;
    if (!Engine::get().files().exists(skeleton + ".json")) return;
    life_ = add(create<Skeleton>(skeleton), NEAR);
    life_->setPosition(0, size().height);
    life_->setScaleX(narrowed_);
    for (int track = 0; track < TRACKS; ++track) {
        const std::string animation = std::to_string(track);
        if (life_->hasAnimation(animation)) life_->set(track, animation, true);
    }
    fitFigure();
}

// Only now it is where the machine has put it.
void LivingPicture::onEnter() {
    Sprite::onEnter();
    measureRoom();
    fitFigure();
}

void LivingPicture::standBeside(float reelsEnd) {
    reelsEnd_ = reelsEnd;
    if (!running() || !isNarrow()) return;
    measureRoom();
    bringToLife();
}

bool LivingPicture::isNarrow() const {
    return screenSize().width < TABLET * scaleX();
}

void LivingPicture::measureRoom() {
    if (reelsEnd_ <= 0) return;
    const auto onPicture = [&](float fromMiddle) {
        return toLocal(screenSize().center() + Point{fromMiddle, 0}).x;
    };
    screenMiddle_ = onPicture(0);
    roomStart_ = onPicture(reelsEnd_ - POST);
    roomEnd_ = onPicture(screenSize().width / 2 - MARGIN);
}

// The figure is whoever is marked as such on the right side, with its other poses: "4", "4glad" ...
std::vector<std::string> LivingPicture::figures(float middle) const {
    std::vector<std::string> found;
    for (int track = 0; track < TRACKS; ++track) {
        const std::string number = std::to_string(track);
        const auto isOwn = [&](const std::string& bone) { return bone.starts_with(number); };
        if (life_->hasBone(number + "-beside") && life_->drawnBounds(isOwn).center().x > middle)
            found.push_back(number);
    }
    return found;
}

void LivingPicture::fitFigure() {
    if (!life_ || roomEnd_ <= roomStart_ || !isNarrow()) return;
    const float left = roomStart_ / narrowed_;
    const float right = roomEnd_ / narrowed_;
    const auto isFigure = [names = figures(screenMiddle_ / narrowed_)](const std::string& bone) {
        return std::ranges::any_of(names, [&](const auto& name) { return bone.starts_with(name); });
    };
    const Rect figure = life_->drawnBounds(isFigure);
    if (figure.width <= 0 || (figure.x >= left && figure.x + figure.width <= right)) return;
    const float scale = std::clamp((right - left) * narrowed_ / figure.width, SMALLEST, 1.0F);
    const float wide = scale / narrowed_;         // not as narrow as the scenery
    const float x = right - figure.width * wide;  // what remains too large hides its left side
    const float bar = BOTTOM_BAR - (size().height + screenSize().height) / 2;
    const float ground = std::max(figure.y, bar);  // whoever reaches below the bar still looks over it
    life_->rearrange(isFigure, {wide, 0, 0, scale, x - figure.x * wide, ground * (1 - scale)});
}

}  // namespace slots
