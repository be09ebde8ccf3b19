#pragma once

#include "host/widget/HallBannerItem.h"

namespace slots {

// The first tile of the lobby, with the host's current promotion.
class SlotsEmbedPromotionBannerItem : public host::HallBannerItem {
  public:
    void init() override;
};

}  // namespace slots
