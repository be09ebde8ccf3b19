#pragma once

#include <functional>

#include "host/view/DialogView.h"

namespace host {

// Offers a player who has run out of chips a free bonus for watching a video.
class HurrahWidget : public DialogView {
  public:
    explicit HurrahWidget(int remain) : DialogView("Hall/Hurrah"), remain_(remain) {}
    static engine::Ref<HurrahWidget> create(int remain) { return engine::create<HurrahWidget>(remain); }
    void init() override;

    // Called once, when the page is left, whatever the player did there.
    void setLeaveCallback(std::function<void()> f) { onLeave(std::move(f)); }

  private:
    void showVideo();
    void onVideoClosed(bool toTheEnd);

    int remain_;  // bonuses left today
    bool isBonusPending_ = false;
};

}  // namespace host
