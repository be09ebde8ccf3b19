#pragma once

#include "host/view/DialogView.h"

namespace host {

struct DailyBonusModel;

// Daily wheel with one free spin. The server decides where it stops. Closes when the coins of the prize start
// to fly.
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
    void onRefused(int errorCode);
    void stopAt(int index, std::int64_t bonus);
    void highlightPrize(int index);
    engine::Point prizePosition() const;
    void showPrize(std::int64_t bonus);

    bool isSpinning_ = false;
};

}  // namespace host
