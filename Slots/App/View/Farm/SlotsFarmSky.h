#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// Sky above the crop: a cloud that shows the crop's percentage, and a rainbow when the crop is ripe.
class SlotsFarmSky {
  public:
    explicit SlotsFarmSky(SlotsBaseGameView& gameView);

    void showPercent(double percent);
    // Shows the cloud or the rainbow, depending on the percentage.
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
