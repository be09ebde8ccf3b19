#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Introduction to the bonus game in two scenes. A tap closes each scene.
class SlotsEtBonusBeginWidget : public PushedWidget {
  public:
    explicit SlotsEtBonusBeginWidget(BonusExit handler) : handler_(std::move(handler)) {
        ignoresBackKey = true;
    }

  protected:
    void loadUI() override;

  private:
    void showScene(std::size_t number);
    void showNextTip(Node& page, std::size_t number);

    BonusExit handler_;
};

}  // namespace slots
