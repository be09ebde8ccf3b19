#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The look of a machine during free spins. A plain object of the view; skins add lights and covers.
class SlotsBaseFeatureEffect {
  public:
    explicit SlotsBaseFeatureEffect(SlotsBaseGameView& gameView) : delegate(gameView) {}
    virtual ~SlotsBaseFeatureEffect() = default;
    virtual void init() {}

    // Changes the screen to its free-spin look and back.
    virtual void showFeatureBackGround(bool isShow);
    // Moves table and lines to their free-spin place and back.
    void moveTablePos(bool isShow);

  protected:
    virtual void showFeatureEffect(bool isShow);
    bool checkCanChangeBg() const;
    virtual bool checkCanShowEffect() const;

    // A picture of the screen and the name of its file: free spins show its "_freespin" variant, if there is
    // one.
    struct Change {
        Ref<Sprite> picture;
        const char* name;
    };
    // Only who leaves out a picture that has such a variant lists his own.
    virtual std::vector<Change> getChangeList() const;
    void changeImg(bool isFreeSpin) const;

    SlotsBaseGameView& delegate;
};

}  // namespace slots
