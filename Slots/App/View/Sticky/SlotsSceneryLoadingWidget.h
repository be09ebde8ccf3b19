#pragma once

#include "Slots/App/View/Base/SlotsGateLoadingWidget.h"

namespace slots {

// Somebody keeps the player company before the machine's own scenery, seen from near.
class SlotsSceneryLoadingWidget : public SlotsGateLoadingWidget {
  public:
    SlotsSceneryLoadingWidget(const std::string& room, Look look, float zoom)
        : SlotsGateLoadingWidget(room, look), zoom_(zoom) {}

  protected:
    void loadUI() override;

    Ref<Sprite> background;

  private:
    const float zoom_;
};

}  // namespace slots
