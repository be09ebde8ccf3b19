#pragma once

#include "Slots/App/View/Base/PushedWidget.h"
#include "Slots/App/View/Base/SlotsFreeSpinChoiceRequest.h"

namespace slots {

// Which free spins? Three snow globes, one for each offer of the machine. It cannot be left without a choice.
class SlotsClassicFreeSpinSelectView : public PushedWidget {
  public:
    void init() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;

  private:
    void onSelectFreeSpinType(int level);
    void onSelectFreespinSuccess();

    int level_ = 0;  // touched last
    Ref<SlotsFreeSpinChoiceRequest> choice_;
};

}  // namespace slots
