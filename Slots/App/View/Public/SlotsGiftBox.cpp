#include "Slots/App/View/Public/SlotsGiftBox.h"

#include "host/widget/WebGiftFlyView.h"

namespace slots {

void SlotsGiftBox::init() {
    setCascadeOpacity(true);
    const auto background = add(create<Sprite>("Common/PlayerHead/playerhead_gift_background.png"));
    const Size size = background->size();
    background->setName("gift");
    background->setScale(scale_);
    background->setCascadeOpacity(true);
    background->setTouchSize({size.width * 1.5F, size.height * 1.5F});
    background->onTap(openShop_);
    giftButton_ = background->add(create<Sprite>("Common/PlayerHead/playerhead_btn_gift.png"));
    giftButton_->setPosition(size.center());
}

void SlotsGiftBox::receive(const host::Gift& gift, Point from) {
    constexpr float WIDTH = 64;  // width of a gift on the screen, whatever the scale of the player's seat
    const float width = toLocal({WIDTH, 0}).x - toLocal({}).x;
    if (gift_) gift_->remove();
    gift_ = add(host::WebGiftFlyView::create(), 10);
    gift_->setCustomSize({width, width});
    gift_->refreshData(gift);
    gift_->setPosition(toLocal(from));
    gift_->giftFlyTo({});
    gift_->setTimeoutCallBack(guarded(this, [](SlotsGiftBox& box) {
        std::exchange(box.gift_, nullptr)->remove();
        box.setMyGiftButtonVisible(true);
    }));
    setMyGiftButtonVisible(false);
}

}  // namespace slots
