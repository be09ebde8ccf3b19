#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The chain of signs at the left edge that tells which symbols are wild in these free spins.
class SlotsPandaTipBar : public Node {
  public:
    void init() override;
    void show(const std::vector<int>& symbols);
    // Narrower in languages whose title is long.
    void setTitleWidth(float scale) { title_->setScaleX(scale); }

  private:
    Ref<Sprite> title_;
    std::vector<Ref<Node>> icons_;
};

}  // namespace slots
