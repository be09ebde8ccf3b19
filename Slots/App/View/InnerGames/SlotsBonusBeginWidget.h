#pragma once

#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Announces a bonus game and closes by itself.
class SlotsBonusBeginWidget : public PushedWidget {
  public:
    explicit SlotsBonusBeginWidget(BonusExit handler) : handler_(std::move(handler)) {
        ignoresBackKey = true;
    }
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

  private:
    BonusExit handler_;
};

}  // namespace slots
