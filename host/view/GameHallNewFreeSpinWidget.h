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
    void runLights();
    void spin();
    void stopAt(int index, std::int64_t bonus);
    void lightUp(int index);
    engine::Point prizePlace() const;
    void won(std::int64_t bonus);

    bool spinning_ = false;
};

}  // namespace host
