#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace host {
class WebGiftFlyView;
struct Gift;
}  // namespace host

namespace slots {

// A player's gift box. A tap opens the gift shop. The latest gift covers the box until the gift expires.
class SlotsGiftBox : public Node {
  public:
    explicit SlotsGiftBox(std::function<void()> openShop, float scale = 1)
        : openShop_(std::move(openShop)), scale_(scale) {}
    void init() override;

    // Lets a gift fly here from a point on the screen.
    void receive(const host::Gift& gift, Point from);
    // Returns the place on the screen where gifts and chips arrive.
    Point getMyGiftBgWorldPosition() const { return worldPosition(); }

  private:
    void setMyGiftButtonVisible(bool isVisible) { giftButton_->setVisible(isVisible); }

    std::function<void()> openShop_;
    float scale_;
    Ref<Node> giftButton_;
    Ref<host::WebGiftFlyView> gift_;
};

}  // namespace slots
