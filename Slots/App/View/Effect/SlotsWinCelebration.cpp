#include "Slots/App/View/Effect/SlotsWinCelebration.h"

#include <utility>

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/View/Effect/SlotsWinBackground.h"

namespace slots {
namespace {

constexpr double EARLY_RAIN_SECONDS = 1.3;
constexpr float SUM_WIDTH = 460;    // of the number on its plate
constexpr float BOARD_WIDTH = 345;  // of the number without a plate

}  // namespace

SlotsWinCelebration::SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver)
    : look_(look), win_(win), onOver_(std::move(onOver)) {}

void SlotsWinCelebration::init() {
    Panel::init();
    setSize(screenSize());
    onTap([this] { skip(); });
    addDimOverlay(*this, 80)->setTouchEnabled(false);
    addWinBackground(*this, -2);
    addRain();
    // Adds the animated characters only if one of their bones holds the win amount. Otherwise a board with
    // the title and the amount would cover them.
    if (look_.sum.bone) characters_ = add(createWinCharacters());
    addTitle();
    addSum();
}

void SlotsWinCelebration::addAt(const SlotsWinLook::Place& place, const Ref<Node>& node) {
    if (place.bone) return characters_->addToBone(place.bone, node);
    if (characters_) {
        characters_->add(node)->setPosition(place.fromMiddle);
    } else {
        add(node)->setPosition(screenSize().center() + place.fromMiddle);
    }
}

void SlotsWinCelebration::addRain() {
    coinRainWidget_ = add(create<SlotsItemRain>(look_.piece), -1);
    coinRainWidget_->isRain = false;
    coinRainWidget_->scale = look_.pieceScale;
    coinRainWidget_->sound = look_.countingSound;
    coinRainWidget_->setY(look_.rainY);
}

void SlotsWinCelebration::addTitle() {
    const auto skeletonNode = create<Skeleton>(localizedSkeleton(look_.skeleton));
    addAt(look_.title, skeletonNode);
    skeletonNode->onEnd([this](int, const std::string& animation) {
        if (animation == look_.intro) onAnimationEnd();
    });
    skeletonNode->play(look_.intro);
    if (!look_.idle.empty()) skeletonNode->queue(0, look_.idle, true);
}

void SlotsWinCelebration::addSum() {
    sum_ = create<Node>();
    addAt(look_.sum, sum_);
    sum_->setVisible(false);
    if (!look_.sumBackground.empty()) sum_->add(create<Sprite>(look_.sumBackground));
    chipsLabel_ = sum_->add(create<SlotsWinNumber>(look_.counter(win_), coinRainWidget_));
    chipsLabel_->fit(look_.sumBackground.empty() ? BOARD_WIDTH : SUM_WIDTH, look_.sumScale);
    chipsLabel_->keepsEndSound = look_.closesOnTap;
}

void SlotsWinCelebration::onEnter() {
    Panel::onEnter();
    if (look_.isRainEarly) after(EARLY_RAIN_SECONDS, [this] { coinRainWidget_->startRain(); });
}

void SlotsWinCelebration::onAnimationEnd() {
    if (std::exchange(animationFinished_, true)) return;
    sum_->setVisible(true);
    if (!look_.isRainEarly) coinRainWidget_->startRain();
    chipsLabel_->start(onOver_);
}

void SlotsWinCelebration::skip() {
    if (!animationFinished_ || std::exchange(isClosed_, true)) return;
    if (look_.closesOnTap) return onOver_();
    chipsLabel_->skip();
}

}  // namespace slots
