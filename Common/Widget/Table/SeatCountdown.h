#pragma once

#include <functional>

#include "Common/Prelude.h"
#include "engine/widgets/ProgressBar.h"

namespace slots {

// The time that a player has left to act: a ring round the seat that fills after a short wait and turns from
// green to red. A child of the seat.
class SeatCountdown : public Node {
  public:
    struct Args {
        double seconds = 0;  // of a turn, the wait included
        Size seat = {};
        bool isRound = false;
        bool isMyself = false;
        std::function<void()> onTimeOut = {};
        std::function<void()> onStart = {};
    };

    explicit SeatCountdown(Args args);
    void init() override;
    void onExit() override;

    // hasDelay: seconds of the turn that are gone already. A turn that is all gone ends at once.
    void start(double hasDelay = 0);
    void stop();
    bool isCountdowning() const { return isCountdowning_; }

    int getTimeLeft() const;  // whole seconds, without the wait
    void setCurrentTimeLeft(double seconds);
    // For the turn that is running. With a time shorter than the wait there are no more turns.
    void setCountDownTimeInterval(double seconds);

    double percent() const { return ring_->percent(); }
    static Color colorAt(double percent);

  private:
    void delayCountDown();
    void countdown(double seconds);
    void endTurn();
    void createLoadingProgerssBigLightParticle();
    void createLoadingProgressSmallLightParticle();
    void moveSmallLight();
    void createLoadingProgressTrailStar(double angle);
    void clearStars();
    void showTimeOutDot();
    void vibrateOnce();
    Point pointOnRing(double angle) const;

    Args args_;
    double workingTime_;  // seconds in which the ring fills
    bool isEnabled_;
    bool isCountdowning_ = false;
    bool hasVibrated_ = false;
    double lastTrailStarAngle_ = 0;
    TimerHandle timer_;  // first the wait, then the ticks
    Ref<ProgressBar> ring_;
    Ref<Sprite> outFrame_, bigLight_, smallLight_;
    Ref<Node> stars_, timeOutDot_;
};

}  // namespace slots
