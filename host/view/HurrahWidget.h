#pragma once

#include <functional>

#include "host/view/DialogView.h"

namespace host {

// Offers players with few chips a bonus for watching a video.
class HurrahWidget : public DialogView {
  public:
    explicit HurrahWidget(int remain) : DialogView("Hall/Hurrah"), remain_(remain) {}
    static engine::Ref<HurrahWidget> create(int remain) { return engine::create<HurrahWidget>(remain); }
    void init() override;

    // Sets a callback for when the page closes, whether or not the player took the bonus.
    void setLeaveCallback(std::function<void()> f) { onLeave(std::move(f)); }

  private:
    void showVideo();
    void onVideoClosed(bool toTheEnd);

    int remain_;  // bonuses left today
    bool isBonusPending_ = false;
};

}  // namespace host
