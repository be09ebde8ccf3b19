#include "Slots/App/View/Base/AnimatedPicture.h"

#include <algorithm>
#include <filesystem>
#include <utility>

namespace slots {
namespace {

constexpr int TRACKS = 8;
// On narrower screens, there is no space for a large animated character beside the reels.
constexpr float TABLET_WIDTH = 1040;
constexpr float MIN_FIGURE_SCALE = 0.4F;
constexpr float MARGIN = 10;  // between the character and the screen's edge, for a raised arm
constexpr float REEL_FRAME_WIDTH = 34;
constexpr float BOTTOM_BAR_HEIGHT = 85;
constexpr float MIN_BACKGROUND_WIDTH = 1400;  // pictures of this width fill the screen
constexpr int SKELETON_Z = 11;                // in front of nodes that machines add to the background

std::string skeletonOf(const std::string& picture) {
    const std::filesystem::path file(picture);
    return (file.parent_path() / "Spine" / file.stem()).string();
}

}  // namespace

void AnimatedPicture::init() {
    Sprite::init();
    setCascadeColor(true);
    setCascadeOpacity(true);
    narrowToScreen();
    loadSkeleton();
}

void AnimatedPicture::setPicture(const std::string& file) {
    const std::string old = picture();
    Sprite::setPicture(file);
    if (picture() == old) return;
    narrowToScreen();
    loadSkeleton();
}

void AnimatedPicture::setSkeletonSuffix(const std::string& suffix) {
    if (std::exchange(skeletonSuffix_, suffix) != suffix) loadSkeleton();
}

Ref<Sprite> AnimatedPicture::mirrorOnLeft() {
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

void AnimatedPicture::narrowToScreen() {
    constexpr float FULL_SCREEN_WIDTH = 1120, MIN_WIDTH_SCALE = 0.87F;
    if (!frame() || frame()->size.width < MIN_BACKGROUND_WIDTH) return;
    widthScale_ = std::clamp(screenSize().width / FULL_SCREEN_WIDTH, MIN_WIDTH_SCALE, 1.0F);
    setSize({frame()->size.width * widthScale_, frame()->size.height});
}

void AnimatedPicture::loadSkeleton() {
    if (skeleton_) std::exchange(skeleton_, nullptr)->remove();
    const std::string skeleton = skeletonOf(picture()) + skeletonSuffix_;
    if (!Engine::get().files().exists(skeleton + ".json")) return;
    skeleton_ = add(create<Skeleton>(skeleton), SKELETON_Z);
    skeleton_->setPosition(0, size().height);
    skeleton_->setScaleX(widthScale_);
    for (int track = 0; track < TRACKS; ++track) {
        const std::string animation = std::to_string(track);
        if (skeleton_->hasAnimation(animation)) skeleton_->set(track, animation, true);
    }
    fitFigure();
}

// Fits the character beside the reels only now, as the machine places the picture after its creation.
void AnimatedPicture::onEnter() {
    Sprite::onEnter();
    measureFreeSpace();
    fitFigure();
}

void AnimatedPicture::fitBesideReels(float reelsRightX) {
    reelsRightX_ = reelsRightX;
    if (!running() || !isNarrow()) return;
    measureFreeSpace();
    loadSkeleton();
}

bool AnimatedPicture::isNarrow() const {
    return screenSize().width < TABLET_WIDTH * scaleX();
}

void AnimatedPicture::measureFreeSpace() {
    if (reelsRightX_ <= 0) return;
    const auto onPicture = [&](float fromMiddle) {
        return toLocal(screenSize().center() + Point{fromMiddle, 0}).x;
    };
    screenMiddle_ = onPicture(0);
    freeSpaceStart_ = onPicture(reelsRightX_ - REEL_FRAME_WIDTH);
    freeSpaceEnd_ = onPicture(screenSize().width / 2 - MARGIN);
}

// Returns the prefixes of the figure's bones. A bone like "4-beside" on the right side marks the figure;
// "4glad" and other bones with its number are variants of it.
std::vector<std::string> AnimatedPicture::findFigureTracks(float middle) const {
    std::vector<std::string> found;
    for (int track = 0; track < TRACKS; ++track) {
        const std::string number = std::to_string(track);
        const auto isOwn = [&](const std::string& bone) { return bone.starts_with(number); };
        if (skeleton_->hasBone(number + "-beside") && skeleton_->drawnBounds(isOwn).center().x > middle)
            found.push_back(number);
    }
    return found;
}

void AnimatedPicture::fitFigure() {
    if (!skeleton_ || freeSpaceEnd_ <= freeSpaceStart_ || !isNarrow()) return;
    const float left = freeSpaceStart_ / widthScale_;
    const float right = freeSpaceEnd_ / widthScale_;
    const auto isFigure = [names = findFigureTracks(screenMiddle_ / widthScale_)](const std::string& bone) {
        return std::ranges::any_of(names, [&](const auto& name) { return bone.starts_with(name); });
    };
    const Rect figure = skeleton_->drawnBounds(isFigure);
    if (figure.width <= 0 || (figure.x >= left && figure.x + figure.width <= right)) return;
    const float scale = std::clamp((right - left) * widthScale_ / figure.width, MIN_FIGURE_SCALE, 1.0F);
    const float wide = scale / widthScale_;  // without the narrowing of the background
    // The reels hide the part of the character that doesn't fit beside them.
    const float x = right - figure.width * wide;
    const float bar = BOTTOM_BAR_HEIGHT - (size().height + screenSize().height) / 2;
    const float ground = std::max(figure.y, bar);  // the character shrinks towards its feet or the bar's edge
    skeleton_->transformBones(isFigure, {wide, 0, 0, scale, x - figure.x * wide, ground * (1 - scale)});
}

}  // namespace slots
