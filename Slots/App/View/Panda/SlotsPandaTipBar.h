#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The bar at the left edge that tells which symbols are wild in these free spins.
class SlotsPandaTipBar : public Node {
  public:
    void init() override;
    void show(const std::vector<int>& symbols);
    // Narrower in languages whose title is long.
    void setTitleWidth(float scale) { imgAllTipText_->setScaleX(scale); }

  private:
    Ref<Sprite> imgAllTipBg_, imgAllTipText_;
};

}  // namespace slots
