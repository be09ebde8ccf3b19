#pragma once

namespace slots {

// The offer for players who are low on chips. Each player sees it at most three times a day.
class SlotsThemePromotion {
  public:
    SlotsThemePromotion();
    // Shows the offer. Returns false if there was none to show.
    bool show();

  private:
    int shownToday_ = 0;
};

}  // namespace slots
