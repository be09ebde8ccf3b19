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

    // Shows the "_freespin" variant of every picture of the screen that the machine has one of.
    void changePictures(bool isFreeSpin);
    // The same for one of them, by the name of its file.
    static void changePicture(const Ref<Sprite>& picture, const std::string& name, bool isFreeSpin);

    SlotsBaseGameView& delegate;
};

}  // namespace slots
