#pragma once

#include "Slots/App/View/Base/SlotsGateLoadingWidget.h"

namespace slots {

// Loading page with an animation in front of the machine's own background, which is enlarged by `zoom`.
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
