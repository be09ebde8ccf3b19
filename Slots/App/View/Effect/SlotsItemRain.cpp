#include "Slots/App/View/Effect/SlotsItemRain.h"

#include "Common/GameLog.h"
#include "engine/widgets/FrameAnimation.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr double PIECES_A_SECOND = 60;
constexpr double FRAME_TIME = 0.03;
constexpr double FALL_TIME = 1;
constexpr double BURST_TIME = 1.5;

}  // namespace

SlotsItemRain::SlotsItemRain(Piece piece)
    : sheet_(piece == Piece::Coin ? "Common/coins/goldcoin.plist" : "Common/gems/gemstone.plist"),
      pattern_(piece == Piece::Coin ? "common_goldcoin_%d.png" : "gem_stone_%d.png"),
      frameCount_(piece == Piece::Coin ? 6 : 3) {}

void SlotsItemRain::init() {
    printAppStateFunctionCallLog("+ SlotsItemRain:ctor");
    frames_ = act::numbered(pattern_, 1, frameCount_);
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
    for (due_ += spawners_ * (dt * PIECES_A_SECOND); due_ >= 1; --due_) send();
}

void SlotsItemRain::send() {
    const Point start = isRain ? Point{averageRandom(leftPosX_, rightPosX_), screenSize().height + 60}
                               : Point{screenSize().width / 2, -200};
    const auto piece = add(create<Sprite>(frames_.front()));
    piece->run(act::forever(act::frames(frames_, FRAME_TIME)));
    piece->setScale(scale);
    piece->setPosition(start);
    piece->run(act::sequence({isRain ? fall(start) : burst(), act::removeSelf()}));
}

Ref<Action> SlotsItemRain::fall(Point start) const {
    return act::bezierTo(FALL_TIME, start, start, {start.x, -160});
}

Ref<Action> SlotsItemRain::burst() const {
    const Size screen = screenSize();
    const float x = averageRandom(leftPosX_ - 100, rightPosX_ + 100);
    const float middle = screen.width / 2;
    const float height = 2 * screen.height + static_cast<float>(Engine::get().random().whole(0, 200));
    return act::bezierTo(BURST_TIME, {middle, -200}, {(middle + x) / 2, height}, {x, -60});
}

}  // namespace slots
