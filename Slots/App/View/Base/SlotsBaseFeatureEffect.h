#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Changes the look of the machine screen for free spins.
class SlotsBaseFeatureEffect {
  public:
    explicit SlotsBaseFeatureEffect(SlotsBaseGameView& gameView) : delegate(gameView) {}
    virtual ~SlotsBaseFeatureEffect() = default;
    virtual void init() {}

    // Changes the screen to its free-spin look and back.
    virtual void showFeatureBackGround(bool isShow);
    // Moves the reels and their pay lines to their free-spin position and back.
    void moveTablePos(bool isShow);

  protected:
    virtual void showFeatureEffect(bool isShow);
    bool checkCanChangeBg() const;
    virtual bool checkCanShowEffect() const;

    // A picture of the screen and its file name. During free spins its "_freespin" variant is shown, if there
    // is one.
    struct Change {
        Ref<Sprite> picture;
        const char* name;
    };
    // Returns the pictures to change.
    virtual std::vector<Change> getChangeList() const;
    void changeImg(bool isFreeSpin) const;

    SlotsBaseGameView& delegate;
};

}  // namespace slots
