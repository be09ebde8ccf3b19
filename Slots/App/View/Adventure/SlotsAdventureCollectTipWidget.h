#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

class SlotsAdventureMapView;

// Asks whether the player really wants to turn a map that is not full into chips.
class SlotsAdventureCollectTipWidget : public PushedWidget {
  public:
    explicit SlotsAdventureCollectTipWidget(Weak<SlotsAdventureMapView> map) : map_(std::move(map)) {}
    void init() override;

  protected:
    void loadUI() override;

  private:
    Ref<Button> addButton(Node& page, const char* words, float x);

    const Weak<SlotsAdventureMapView> map_;
};

}  // namespace slots
