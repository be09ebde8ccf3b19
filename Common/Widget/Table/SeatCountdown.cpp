#include "Common/Widget/Table/SeatCountdown.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "host/platform/SoundManager.h"
#include "host/session/PlayerSettings.h"

namespace slots {
namespace {

constexpr double START_DELAY_SECONDS = 1.2;
constexpr double FULL_PERCENT = 100;
constexpr double VIBRATION_PERCENT = 70;
constexpr double FULL_CIRCLE = 2 * std::numbers::pi;
constexpr double MIN_LIGHT_ANGLE = 20.0 / 360 * FULL_CIRCLE;
constexpr double LIGHT_LEAD_PERCENT = 0.5;  // from the ring's end to the small light

constexpr Color FRAME_COLOR{2, 2, 46};

enum Layer { FRAME = -1, RING = 1, STARS = 1, SMALL_LIGHT = 2 };
enum SeatLayer { BIG_LIGHT = 6, TIME_OUT = 100 };  // among the seat's children

Ref<Action> pulse(float large, double growing, double shrinking) {
    return act::forever(act::sequence({act::scaleTo(growing, large), act::scaleTo(shrinking, 0.8F)}));
}

}  // namespace

SeatCountdown::SeatCountdown(Args args)
    : args_(std::move(args)),
      workingTime_(args_.seconds - START_DELAY_SECONDS),
      isEnabled_(workingTime_ > 0) {}

void SeatCountdown::init() {
    setSize(args_.seat);
    ring_ = add(create<ProgressBar>(
                    args_.isRound ? "player_loading_background.png" : "playerhead_ico_player_loading.png",
                    ProgressBar::Kind::Radial),
                RING);
    ring_->setPosition(size().center());
    stars_ = add(create<Node>(), STARS);
    if (auto* const hub = NotificationCenter::running())
        listen<AppStayBackgroundMessage>(*hub, [this](const auto& message) {
            if (isCountingDown()) countdown(message.seconds);
        });
}

void SeatCountdown::onExit() {
    stop();
    Node::onExit();
}

void SeatCountdown::start(double hasDelay) {
    if (!isEnabled_) return;
    workingTime_ = args_.seconds - START_DELAY_SECONDS - hasDelay;
    ring_->setPercent(0);
    ring_->setColor(colorAt(0));
    lastTrailStarAngle_ = 0;
    clearStars();
    if (workingTime_ <= 0) {
        timer_.stop();
        timer_ = after(0, [this] { endTurn(); });
        return;
    }
    if (args_.isRound) {
        if (!outFrame_) {
            outFrame_ = add(create<Sprite>("player_loading_background.png"), FRAME);
            outFrame_->setColor(FRAME_COLOR);
            outFrame_->setPosition(size().center());
        }
        createLoadingProgressBigLightParticle();
        createLoadingProgressSmallLightParticle();
    }
    if (args_.onStart) args_.onStart();
    if (!timer_.active()) timer_ = after(START_DELAY_SECONDS, [this] { delayCountDown(); });
}

void SeatCountdown::createLoadingProgressBigLightParticle() {
    if (bigLight_) return;
    bigLight_ = parent()->add(create<Sprite>("player_loading_big.png"), BIG_LIGHT);
    bigLight_->setPosition(pointOnRing(0));
    bigLight_->run(pulse(1.6F, 0.2, 0.1));
}

void SeatCountdown::createLoadingProgressSmallLightParticle() {
    if (smallLight_) return;
    smallLight_ = add(create<Sprite>("player_loading_big.png"), SMALL_LIGHT);
    smallLight_->setPosition(pointOnRing(0));
    smallLight_->setOpacity(0);
    smallLight_->run(pulse(1.2F, 0.5, 0.5));
}

void SeatCountdown::delayCountDown() {
    if (smallLight_) smallLight_->setOpacity(255);
    if (bigLight_) bigLight_->remove();
    bigLight_ = nullptr;
    // Updates the ring in shorter steps if the turn is long. A step is never longer than the turn.
    const double step = workingTime_ > 0 ? std::min(1 / workingTime_, workingTime_) : 0;
    timer_ = every(step, [this](double elapsed) { countdown(elapsed); });
}

void SeatCountdown::countdown(double seconds) {
    const double before = ring_->percent();
    if (before >= FULL_PERCENT) {
        endTurn();
        return;
    }
    ring_->setColor(colorAt(before));
    if (args_.isRound) moveSmallLight();
    const double elapsedPercent = workingTime_ > 0 ? seconds / workingTime_ * FULL_PERCENT : FULL_PERCENT;
    ring_->setPercent(std::min(FULL_PERCENT, before + elapsedPercent));
    const bool isDueToVibrate = before <= VIBRATION_PERCENT && ring_->percent() > VIBRATION_PERCENT;
    if (args_.isMyself && isDueToVibrate && host::PlayerSettings::sharedInstance().getVibrateOn())
        host::SoundManager::sharedInstance().vibrate();
}

// Returns the colour of the ring: green up to one third, yellow at two thirds, red at the end.
Color SeatCountdown::colorAt(double percent) {
    const double toYellow = std::clamp(percent / FULL_PERCENT * 3 - 1, 0.0, 1.0);
    const double toRed = std::clamp(percent / FULL_PERCENT * 3 - 2, 0.0, 1.0);
    const auto part = [](double value) {
        return static_cast<std::uint8_t>(std::lround(std::clamp(value, 0.0, 255.0)));
    };
    return {part(70 + 185 * toYellow), part(255 - 255 * toRed), part(73 - 49 * toYellow - 73 * toRed)};
}

void SeatCountdown::endTurn() {
    stop();
    if (!args_.isMyself) showTimeOutDot();
    if (const auto onTimeOut = args_.onTimeOut) onTimeOut();  // last, as the handler may remove the seat
}

void SeatCountdown::stop() {
    timer_.stop();
    ring_->setPercent(0);
    for (Ref<Sprite>* light : {&outFrame_, &bigLight_, &smallLight_}) {
        if (*light) (*light)->remove();
        *light = nullptr;
    }
    if (timeOutDot_) timeOutDot_->remove();
    timeOutDot_ = nullptr;
    clearStars();
}

int SeatCountdown::getTimeLeft() const {
    return static_cast<int>(
        std::floor(std::max(0.0, workingTime_) * (FULL_PERCENT - ring_->percent()) / FULL_PERCENT));
}

void SeatCountdown::setCurrentTimeLeft(double seconds) {
    countdown(std::max(0.0, workingTime_ * (FULL_PERCENT - ring_->percent()) / FULL_PERCENT - seconds));
}

void SeatCountdown::setCountDownTimeInterval(double seconds) {
    if (seconds <= 0) return;
    workingTime_ = std::max(0.0, seconds - START_DELAY_SECONDS);
    isEnabled_ = workingTime_ > 0;
}

Point SeatCountdown::pointOnRing(double angle) const {
    const float radius = ring_->size().width / 2;
    return size().center() +
           Point{std::sin(static_cast<float>(angle)), std::cos(static_cast<float>(angle))} * radius;
}

void SeatCountdown::moveSmallLight() {
    const double angle = (ring_->percent() + LIGHT_LEAD_PERCENT) / FULL_PERCENT * FULL_CIRCLE;
    if (smallLight_) {
        smallLight_->setPosition(pointOnRing(angle));
        if (angle > MIN_LIGHT_ANGLE) smallLight_->setOpacity(255);
    }
    if (angle <= lastTrailStarAngle_) return;
    createLoadingProgressTrailStar(angle);
    lastTrailStarAngle_ += Engine::get().random().real(0, FULL_CIRCLE / 12);
}

void SeatCountdown::createLoadingProgressTrailStar(double angle) {
    const auto star = stars_->add(create<Sprite>("player_loading_small.png"));
    star->setPosition(pointOnRing(angle) - Point{1, 1});
    star->run(act::sequence(
        {act::delay(0.2), act::together({act::scaleTo(1, 0), act::rotateBy(1, 180)}), act::removeSelf()}));
}

void SeatCountdown::clearStars() {
    stars_->removeChildren();
}

void SeatCountdown::showTimeOutDot() {
    timeOutDot_ = parent()->add(create<Sprite>("player_time_out.png"), TIME_OUT);
    timeOutDot_->setPosition(size().width / 2, size().height);
    timeOutDot_->run(act::sequence({act::delay(1), act::blink(3600, 4000)}));
}

}  // namespace slots
