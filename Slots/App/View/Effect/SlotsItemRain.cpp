#include "Slots/App/View/Effect/SlotsItemRain.h"

#include "Common/GameLog.h"
#include "engine/widgets/FrameAnimation.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr double PIECES_PER_SECOND = 60;
constexpr double FRAME_SECONDS = 0.03;
constexpr double FALL_SECONDS = 1;
constexpr double BURST_SECONDS = 1.5;

}  // namespace

SlotsItemRain::SlotsItemRain(Piece piece)
    : sheet_(piece == Piece::Coin ? "Common/coins/goldcoin.plist" : "Common/gems/gemstone.plist"),
      pattern_(piece == Piece::Coin ? "common_goldcoin_%d.png" : "gem_stone_%d.png"),
      frameCount_(piece == Piece::Coin ? 6 : 3) {}

void SlotsItemRain::init() {
    printAppStateFunctionCallLog("+ SlotsItemRain:ctor");
    frames_ = act::numberedFrames(pattern_, 1, frameCount_);
}

void SlotsItemRain::onEnter() {
    printAppStateFunctionCallLog("+ SlotsItemRain:onEnter");
    Node::onEnter();
}

void SlotsItemRain::onExit() {
    printAppStateFunctionCallLog("- SlotsItemRain:onExit");
    stopRain();
    Node::onExit();
}

void SlotsItemRain::setRainWidth(float leftX, float rightX) {
    leftPosX_ = leftX;
    rightPosX_ = rightX;
}

float SlotsItemRain::averageRandom(float min, float max) {
    return static_cast<float>(
        Engine::get().random().real(static_cast<double>(min), static_cast<double>(max)));
}

void SlotsItemRain::startRain() {
    ++spawners_;
    scheduleUpdate();
    if (!sound.empty()) host::SoundManager::sharedInstance().playMusicEffect(sound, true, true);
}

void SlotsItemRain::stopRain() {
    spawners_ = 0;
    unscheduleUpdate();
    if (!sound.empty()) host::SoundManager::sharedInstance().stopMusicEffect(sound);
}

void SlotsItemRain::update(double dt) {
    if (frames_.empty()) return;
    for (pendingPieces_ += spawners_ * (dt * PIECES_PER_SECOND); pendingPieces_ >= 1; --pendingPieces_)
        spawnPiece();
}

void SlotsItemRain::spawnPiece() {
    const Point start = isRain ? Point{averageRandom(leftPosX_, rightPosX_), screenSize().height + 60}
                               : Point{screenSize().width / 2, -200};
    const auto piece = add(create<Sprite>(frames_.front()));
    piece->run(act::forever(act::frames(frames_, FRAME_SECONDS)));
    piece->setScale(scale);
    piece->setPosition(start);
    piece->run(act::sequence({isRain ? fall(start) : burst(), act::removeSelf()}));
}

Ref<Action> SlotsItemRain::fall(Point start) const {
    return act::bezierTo(FALL_SECONDS, start, start, {start.x, -160});
}

Ref<Action> SlotsItemRain::burst() const {
    const Size screen = screenSize();
    const float x = averageRandom(leftPosX_ - 100, rightPosX_ + 100);
    const float middle = screen.width / 2;
    const float height = 2 * screen.height + static_cast<float>(Engine::get().random().whole(0, 200));
    return act::bezierTo(BURST_SECONDS, {middle, -200}, {(middle + x) / 2, height}, {x, -60});
}

}  // namespace slots
