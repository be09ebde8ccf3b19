#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A picture of the machine screen with what moves on it: for "x.png" the skeleton "Spine/x" beside it, where
// there is one. It counts from the picture's upper left corner, and each of its animations "0" to "7" goes on
// for ever, at its own pace.
class AnimatedPicture : public Sprite {
  public:
    // With a suffix "_left", others move on the same picture: those of "Spine/x_left".
    explicit AnimatedPicture(const std::string& picture, std::string suffix = "")
        : Sprite(picture), skeletonSuffix_(std::move(suffix)) {}

    void init() override;
    void onEnter() override;
    // The old picture's life goes with it.
    void setPicture(const std::string& picture) override;
    // One that the picture doesn't have leaves it empty.
    void setSkeletonSuffix(const std::string& suffix);
    // Puts the mirror image of its right half onto the left half of the screen, wherever the picture has been
    // placed. It belongs to the picture: whatever lives or lights up there lies over both.
    Ref<Sprite> mirrorOnLeft();
    // Where the reels end, from the middle of the screen: on tablets, and on a picture that has been
    // enlarged, the large figure is as small as the room that is left. What remains too large looks out from
    // behind their frame. To be said again whenever reels or picture have moved or grown.
    void fitBesideReels(float reelsRightX);

  private:
    // On narrow screens a scenery draws closer, or the figure beside the reels is cut in half.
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
    float screenMiddle_ = 0;  // on the picture, as the room beside the reels
    float freeSpaceStart_ = 0;
    float freeSpaceEnd_ = 0;
};

}  // namespace slots
