#pragma once

#include "Common/Prelude.h"

namespace slots {

// The host's page of daily quests as a modal widget. When the page closes, it also removes this wrapper.
class SlotsThemeDailyQuestView : public Node {
  public:
    void onEnter() override;

  private:
    Ref<Node> view_;
};

}  // namespace slots
