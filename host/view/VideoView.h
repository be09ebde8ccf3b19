#pragma once

#include <functional>

#include "host/view/DialogView.h"

namespace host {

// Plays a short film as a rewarded video. `done` is called when the page closes, with true only if the film
// ran to its end.
class VideoView : public DialogView {
  public:
    static constexpr double DURATION_SECONDS = 5;

    explicit VideoView(std::function<void(bool watched)> done)
        : DialogView("Hall/Video"), done_(std::move(done)) {}
    static bool isOpen();
    void init() override;
    void update(double dt) override;

  private:
    void play();

    std::function<void(bool)> done_;
    double secondsLeft_ = DURATION_SECONDS;
};

}  // namespace host
