#pragma once

#include "Common/Prelude.h"

namespace slots {

class SlotsBaseGameView;

// The sky over the crop: a cloud that carries the percent, and a rainbow once the crop is ripe.
class SlotsFarmSky {
  public:
    explicit SlotsFarmSky(SlotsBaseGameView& gameView);

    void showPercent(double percent);
    // Cloud or rainbow, as the percent asks.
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
