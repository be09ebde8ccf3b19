#pragma once

#include <set>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Lets every winning symbol celebrate, then shows the winning lines one after another, then all of them, over
// and over until it is removed by name.
class SlotsFlowShowWinLines : public SlotsResultFlowItem {
  public:
    SlotsFlowShowWinLines();
    void init() override;
    void update(double dt) override;

  private:
    void showNextLine();
    void celebrate(int line);
    void playVoice(int line);

    bool hasCelebrated_ = false;
    std::set<int> heardLines_;
};

}  // namespace slots
