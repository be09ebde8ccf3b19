#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Sky above the player's crop (SlotsFarmUserJackpotSprite): a cloud that shows how ripe it is in percent, and
// a rainbow when it can be harvested.
class SlotsFarmSky {
  public:
    explicit SlotsFarmSky(SlotsBaseGameView& gameView);

    void showPercent(double percent);
    // Shows the cloud, or the rainbow at 100 percent.
    void runJackpotProgressAnimation(double percent);
    void setVisible(bool isVisible);

  private:
    void showUserJackpotRainbow();
    void playStars();
    void showUserJackpotProgress();
    void moveUserJackpotBg();

    Ref<Sprite> cloud_, rainbow_;
    Ref<BitmapLabel> label_;
    Point cloudPosition_;
};

}  // namespace slots
