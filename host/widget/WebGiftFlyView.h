#pragma once

#include <functional>

#include "engine/widgets/Sprite.h"
#include "host/widget/GiftListManager.h"

namespace host {

// A gift on its way from one player to another. It flies in an arc, then stands at the receiver's place until
// its time is over; who holds it takes it away.
class WebGiftFlyView : public engine::Node {
  public:
    static constexpr double FLIGHT_SECONDS = 0.9;
    static constexpr double STANDING_SECONDS = 20;

    static engine::Ref<WebGiftFlyView> create() { return engine::create<WebGiftFlyView>(); }
    void init() override;

    void setCustomSize(engine::Size size);
    void refreshData(const Gift& gift);
    void giftFlyTo(engine::Point target);  // in the parent's coordinates
    void onFlyArrived();                   // ends the flight early
    void setTimeoutCallBack(std::function<void()> f) { onTimeout_ = std::move(f); }

  private:
    void fit();

    engine::Ref<engine::Sprite> picture_;
    std::function<void()> onTimeout_;
    bool flying_ = false;
};

}  // namespace host
