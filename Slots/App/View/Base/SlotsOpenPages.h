#pragma once

#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

// Pages over a machine that no step waits for. While one is open, and while the host shows one, all steps
// rest: nothing is spun or staked behind it.
class SlotsOpenPages {
  public:
    explicit SlotsOpenPages(Node& screen) : screen_(screen) {}
    void open(const Ref<Node>& page, int z = SlotsWidgetZIndex::PushWidget);
    // The same for a page that lies elsewhere.
    void restBehind(const Ref<Node>& page) { pages_.push_back(page); }
    bool coverMachine();

  private:
    Node& screen_;
    std::vector<Weak<Node>> pages_;
};

}  // namespace slots
