#include "Common/Widget/Table/SeatGlow.h"

#include <cmath>
#include <numbers>
#include "engine/widgets/FrameAnimation.h"

namespace slots {
namespace {

constexpr int STAR_COUNT = 10;
constexpr int GLOW_Z = -3;
constexpr Point GLOW_OFFSET{0, 5};

}  // namespace

void SeatGlow::init() {
    sheet_ = ScopedSpriteSheet("Common/PlayerHead/PlayerHeadSmallWin.plist");
}

void SeatGlow::playAllInEffect() {
    stopAllInEffect();
    glow_ = parent()->add(create<Sprite>("player_small_win_0.png"), GLOW_Z);
    glow_->setBlend(Blend::Add);
    glow_->setScale(0.95F);
    glow_->setPosition(size().center() + GLOW_OFFSET);
    glow_->run(act::forever(act::frames(act::numberedFrames("player_small_win_%d.png", 0, 13), 1.0 / 15)));
}

void SeatGlow::stopAllInEffect() {
    if (glow_) glow_->remove();
    glow_ = nullptr;
}

void SeatGlow::playSmallWinEffect() {
    stopWinEffect();
    playAllInEffect();
    burst_ = add(create<Sprite>("player_small_win_explode_0.png"));
    burst_->setBlend(Blend::Add);
    burst_->setPosition(size().center() + GLOW_OFFSET);
    burst_->run(
        act::sequence({act::frames(act::numberedFrames("player_small_win_explode_%d.png", 0, 11), 1.0 / 12),
                       act::call([this] { smallWinExplodeDone(); })}));
}

void SeatGlow::smallWinExplodeDone() {
    burst_->setVisible(false);
    for (int i = 0; i < STAR_COUNT; ++i) addStar();
}

// Adds a twinkling star at a random position around the seat.
void SeatGlow::addStar() {
    Random& random = Engine::get().random();
    const auto angle = static_cast<float>(random.real(0, 2 * std::numbers::pi));
    const float radius = size().width / 2 * static_cast<float>(random.real(1, 1.2));
    const auto star = add(create<Sprite>("play_head_small_win_star.png"));
    star->setPosition(size().center() + Point{std::sin(angle), std::cos(angle)} * radius - Point{1, 1});
    star->setRotation(static_cast<float>(random.real(0, 360)));
    star->setScale(0);
    star->run(act::forever(
        act::sequence({act::delay(random.real(0, 1.5)), act::scaleTo(1, 1.3F), act::scaleTo(0.6, 0)})));
}

void SeatGlow::stopWinEffect() {
    removeChildren();
    stopAllInEffect();
    burst_ = nullptr;
}

}  // namespace slots
