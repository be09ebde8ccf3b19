#pragma once

#include "host/view/DialogView.h"

namespace host {

struct DailyBonusModel;

// The wheel of the day: one free spin, the server says where it stops. Closes itself when the coins are in.
class GameHallNewFreeSpinWidget : public DialogView {
  public:
    GameHallNewFreeSpinWidget() : DialogView("Hall/DailyWheel") {}
    static engine::Ref<GameHallNewFreeSpinWidget> create(const DailyBonusModel* model = nullptr);
    void init() override;

  protected:
    void onBackKey() override;

  private:
    void addPrizes();
    void startLightAnimations();
    void spin();
    void stopAt(int index, std::int64_t bonus);
    void highlightPrize(int index);
    engine::Point prizePosition() const;
    void showPrize(std::int64_t bonus);

    bool isSpinning_ = false;
};

}  // namespace host
