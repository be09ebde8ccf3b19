#pragma once

#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"

namespace engine {
class Skeleton;
}

namespace slots {

/// A barn gate that is closed while the room is joined and then swings open.
class SlotsFarmLoadingWidget : public SlotsBaseLoadingWidget {
  public:
    using SlotsBaseLoadingWidget::SlotsBaseLoadingWidget;
    void onRemoveSelf() override;

  protected:
    void loadUI() override;

  private:
    Ref<Skeleton> gate_;
};

}  // namespace slots
