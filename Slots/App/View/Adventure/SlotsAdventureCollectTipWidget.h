#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

class SlotsAdventureMapView;

// Pop-up that asks for confirmation before an incomplete map is exchanged for chips.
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
