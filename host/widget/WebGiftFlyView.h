#pragma once

#include <functional>

#include "host/widget/GiftListManager.h"
#include "host/widget/WebImageView.h"

namespace host {

// Gift that flies in an arc to a player and then stays at their seat. The timeout callback must remove it.
class WebGiftFlyView : public WebImageView {
  public:
    static constexpr double FLIGHT_SECONDS = 0.9;
    static constexpr double STANDING_SECONDS = 20;

    static engine::Ref<WebGiftFlyView> create() { return engine::create<WebGiftFlyView>(); }
    void init() override;

    void refreshData(const Gift& gift) { imageWithUrl(gift.picture); }
    void giftFlyTo(engine::Point target);  // in the parent's coordinates
    void onFlyArrived();                   // ends the flight
    void setTimeoutCallBack(std::function<void()> f) { onTimeout_ = std::move(f); }

  private:
    std::function<void()> onTimeout_;
    bool flying_ = false;
};

}  // namespace host
