#pragma once

namespace slots {

// The offer for players who run low on chips: three times a day for each of them, no more.
class SlotsThemePromotion {
  public:
    SlotsThemePromotion();
    // False: nothing was shown.
    bool show();

  private:
    int shownToday_ = 0;
};

}  // namespace slots
