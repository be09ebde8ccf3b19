#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A picture with an animated skeleton over it, if there is one: "Spine/x" for "x.png".
// The skeleton's origin is the picture's upper left corner. Its animations "0" to "7" loop at the same time,
// each at its own pace.
class AnimatedPicture : public Sprite {
  public:
    // suffix selects another skeleton for the same picture: "_left" stands for "Spine/x_left".
    explicit AnimatedPicture(const std::string& picture, std::string suffix = "")
        : Sprite(picture), skeletonSuffix_(std::move(suffix)) {}

    void init() override;
    void onEnter() override;
    // Also replaces the skeleton by that of the new picture.
    void setPicture(const std::string& file) override;
    // Shows no skeleton if the picture has none with this suffix.
    void setSkeletonSuffix(const std::string& suffix);
    // Covers the left half of the screen with a mirror image of the picture's right half. The image moves
    // with the picture, below its skeleton.
    Ref<Sprite> mirrorOnLeft();
    // Scales the large character beside the reels down to the free space, on tablets and on enlarged
    // pictures. The reels' frame covers what still doesn't fit. reelsRightX is measured from the middle of
    // the screen. Must be called again whenever the reels or the picture have moved or changed size.
    void fitBesideReels(float reelsRightX);

  private:
    // Makes a background narrower on narrow screens, so that the character beside the reels isn't cut in
    // half.
    void narrowToScreen();
    void loadSkeleton();
    std::vector<std::string> findFigureTracks(float middle) const;
    bool isNarrow() const;
    void measureFreeSpace();
    void fitFigure();

    std::string skeletonSuffix_;
    Ref<Skeleton> skeleton_;
    float widthScale_ = 1;
    float reelsRightX_ = 0;
    float screenMiddle_ = 0;  // middle of the screen, in the picture's coordinates
    float freeSpaceStart_ = 0;
    float freeSpaceEnd_ = 0;
};

}  // namespace slots
