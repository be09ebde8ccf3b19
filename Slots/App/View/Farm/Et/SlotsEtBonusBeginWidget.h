#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Tells in two pictures what the pods are for. The player taps them away.
class SlotsEtBonusBeginWidget : public PushedWidget {
  public:
    explicit SlotsEtBonusBeginWidget(BonusExit handler) : handler_(std::move(handler)) { showsFigure = true; }

  protected:
    void loadUI() override;

  private:
    void showPicture(int number);
    void leavePicture(Node& picture, int number);

    BonusExit handler_;
};

}  // namespace slots
