#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

namespace slots {

// Page on which the player must choose one of three kinds of free spins, shown as snow globes.
class SlotsClassicFreeSpinSelectView : public PushedWidget {
  public:
    void init() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

  private:
    void onSelectFreeSpinType(int level);
    void onSelectFreespinSuccess();

    int level_ = 0;  // latest choice
    Ref<SlotsFreeSpinChoiceRequest> choice_;
};

}  // namespace slots
