#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that fades out all symbols but the letters, and then gathers the letters in the middle row.
class SlotsFlowPandaFeature : public SlotsResultFlowItem {
  public:
    SlotsFlowPandaFeature(std::function<void()> hideItems, std::function<void()> gatherLetters);
    void update(double dt) override;

  private:
    enum class Stage { Hide, Impact, Close };

    std::function<void()> hideItems_, gatherLetters_;
    Stage next_ = Stage::Hide;
};

}  // namespace slots
