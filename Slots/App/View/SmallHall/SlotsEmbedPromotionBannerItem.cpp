#include "Slots/App/View/SmallHall/SlotsEmbedPromotionBannerItem.h"

#include "host/widget/EmbedPromotionView.h"

namespace slots {

void SlotsEmbedPromotionBannerItem::init() {
    HallBannerItem::init();
    auto promotion = host::EmbedPromotionView::create();
    setSize(promotion->size());
    promotion->setPosition(size().center());
    add(promotion);
}

}  // namespace slots
