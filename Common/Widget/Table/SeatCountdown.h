#pragma once

#include <functional>

#include "Common/Prelude.h"
#include "engine/widgets/ProgressBar.h"

namespace slots {

// Shows the time that a player has left to act: a ring around the seat, which fills after a short delay and
// changes from green to red. It is a child of the seat.
class SeatCountdown : public Node {
  public:
    struct Args {
        double seconds = 0;  // of a turn, including the delay
        Size seat = {};
        bool isRound = false;
        bool isMyself = false;
        std::function<void()> onTimeOut = {};
        std::function<void()> onStart = {};
    };

    explicit SeatCountdown(Args args);
    void init() override;
    void onExit() override;

    // hasDelay: seconds of the turn that have already passed. If no time is left, the turn ends at once.
    void start(double hasDelay = 0);
    void stop();
    bool isCountingDown() const { return timer_.active(); }

    int getTimeLeft() const;  // whole seconds, without the delay
    void setCurrentTimeLeft(double seconds);
    // Sets the duration of the running turn. While it is not longer than the delay, start() has no effect.
    void setCountDownTimeInterval(double seconds);

    double percent() const { return ring_->percent(); }
    static Color colorAt(double percent);

  private:
    void delayCountDown();
    void countdown(double seconds);
    void endTurn();
    void createLoadingProgressBigLightParticle();
    void createLoadingProgressSmallLightParticle();
    void moveSmallLight();
    void createLoadingProgressTrailStar(double angle);
    void clearStars();
    void showTimeOutDot();
    Point pointOnRing(double angle) const;

    Args args_;
    double workingTime_;  // in seconds, until the ring is full
    bool isEnabled_;
    double lastTrailStarAngle_ = 0;
    TimerHandle timer_;  // for the delay, then for the steps of the ring
    Ref<ProgressBar> ring_;
    Ref<Sprite> outFrame_, bigLight_, smallLight_;
    Ref<Node> stars_, timeOutDot_;
};

}  // namespace slots
