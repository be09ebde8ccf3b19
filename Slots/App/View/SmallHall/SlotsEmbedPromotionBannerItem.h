#pragma once

#include "host/widget/HallBannerItem.h"

namespace slots {

// The first tile of the lobby: whatever the host promotes.
class SlotsEmbedPromotionBannerItem : public host::HallBannerItem {
  public:
    void init() override;
};

}  // namespace slots
