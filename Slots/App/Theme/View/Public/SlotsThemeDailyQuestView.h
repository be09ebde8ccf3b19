#pragma once

#include "Common/Prelude.h"

namespace slots {

// The host's page of daily quests as a modal widget, which is removed when the page closes.
class SlotsThemeDailyQuestView : public Node {
  public:
    void onEnter() override;
};

}  // namespace slots
