#pragma once

#include "Common/Prelude.h"

namespace slots {

// The host's page of daily quests, to be shown as a modal widget. It takes this wrapper along when it closes.
class SlotsThemeDailyQuestView : public Node {
  public:
    void onEnter() override;

  private:
    Ref<Node> view_;
};

}  // namespace slots
