#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// All symbols but the feature's letters fade; then the letters gather in the middle row.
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
