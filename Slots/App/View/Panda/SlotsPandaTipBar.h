#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Panel at the left edge that shows which symbols are wild in the current free spins.
class SlotsPandaTipBar : public Node {
  public:
    void init() override;
    void show(const std::vector<int>& symbols);
    // Scales the title's width, for languages in which it is long.
    void setTitleWidth(float scale) { imgAllTipText_->setScaleX(scale); }

  private:
    Ref<Sprite> imgAllTipBg_, imgAllTipText_;
};

}  // namespace slots
