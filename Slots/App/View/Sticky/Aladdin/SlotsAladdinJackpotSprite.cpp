#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinJackpotSprite.h"

#include <fmt/format.h>

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinJackpotTip.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

enum Animal { OWL = 1, MONKEY = 2, CAMEL = 3 };

constexpr float DESIGN_WIDTH = 1136;
constexpr float SPIN_BUTTON_TOP_Y = 112;
constexpr float JACKPOTS_WIDTH = 236;    // from the screen's edge to the left end of the unscaled jackpots
constexpr float MAX_FRAME_OVERLAP = 28;  // maximum overlap with the frame of the reels
constexpr int FIRST_IDLE_ANIMATION = 4;  // lower numbers are the animations for entry, rest and win

struct IdleAnimations {
    Animal animal;
    const char* name;
    int count;
};
constexpr IdleAnimations IDLE_ANIMATIONS[] = {{OWL, "owl", 3}, {MONKEY, "monkey", 2}};  // the camel has none

}  // namespace

// Scales the jackpots down on narrow screens, so that they don't cover the symbols.
void SlotsAladdinJackpotSprite::init() {
    SlotsRoomJackpotSprite::init();
    const Point edge{screenSize().width, screenSize().height / 2};
    const float scale =
        std::min(1.0F, (edge.x / 2 - delegate.reelsRightX() + MAX_FRAME_OVERLAP) / JACKPOTS_WIDTH);
    setScale(scale);
    setPosition(edge * (1 - scale));
}

int SlotsAladdinJackpotSprite::getJackpotNodeZOrder(int level) const {
    return level == OWL ? 4 : level == MONKEY ? 2 : 6;
}

// Returns a jackpot's position in the stack above the spin button. On wide screens the button is larger, so
// the stack is higher.
Point SlotsAladdinJackpotSprite::getJackpotNodePos(const SlotsJackpotFigure& look) const {
    const float extraBarScale = std::max(0.0F, screenSize().width / DESIGN_WIDTH - 1);
    return look.position + Point{0, extraBarScale * SPIN_BUTTON_TOP_Y};
}

std::string SlotsAladdinJackpotSprite::winSound(int level) const {
    return fmt::format("SlotsAudio_jackpot{}_win", level);
}

// ---- entrance --------------------------------------------------------------------------------------------

void SlotsAladdinJackpotSprite::showEnterRoomAnimation() {
    const auto enter = [this](Animal animal) {
        return act::call([this, animal] { playEnterRoomAnimationByType(animal); });
    };
    run(act::sequence({enter(CAMEL), act::delay(2), enter(MONKEY), act::delay(0.5), enter(OWL), act::delay(3),
                       act::call([this] { showJackpotTipsByLevel(getTipsLevel()); })}));
}

void SlotsAladdinJackpotSprite::playEnterRoomAnimationByType(int number) {
    showOneEnterRoomAnimation(level(number), fmt::format("SlotsAudio_jackpot{}_enter", number));
}

// ---- idle animations -------------------------------------------------------------------------------------

void SlotsAladdinJackpotSprite::update(double dt) {
    SlotsRoomJackpotSprite::update(dt);
    if (!isEntryFinished() || isShowingLevel() > 0) return;
    if (hasBetChanged_) betChangeEvent();
    animationTime_ -= dt;
    if (animationTime_ > 0) return;
    animationTime_ = 40 + Engine::get().random().whole(1, 60);
    showRandomAnimation();
}

void SlotsAladdinJackpotSprite::showRandomAnimation() {
    Random& random = Engine::get().random();
    const IdleAnimations& idles = IDLE_ANIMATIONS[random.whole(0, 1)];
    Level& jackpot = level(idles.animal);
    const char* disabledSuffix = checkBetCanWinJackpot(jackpot) ? "" : "H";
    const int number = FIRST_IDLE_ANIMATION + random.whole(0, idles.count - 1);
    jackpot.figure->clearAll();
    jackpot.figure->set(NORMAL, fmt::format("{}{}{}", idles.name, disabledSuffix, number), false);
    jackpot.figure->queue(NORMAL, animationOf(jackpot.layout.normal, jackpot), true);
}

// ---- bets ------------------------------------------------------------------------------------------------

int SlotsAladdinJackpotSprite::getTipsLevel() {
    for (Level& each : levels) checkBetCanWinJackpot(each);
    const auto firstUnreachable = std::ranges::find(levels, false, &Level::canWin);
    return static_cast<int>(firstUnreachable - levels.begin());
}

void SlotsAladdinJackpotSprite::betChangeEvent() {
    hasBetChanged_ = !isEntryFinished();
    if (hasBetChanged_) return;
    const auto winnableBefore = std::ranges::find(levels, false, &Level::canWin) - levels.begin();
    const int winnableNow = getTipsLevel();
    if (tip_) std::exchange(tip_, nullptr)->remove();
    if (winnableNow != winnableBefore) showJackpotTipsByLevel(winnableNow);
    showJackpotEnabled();
}

void SlotsAladdinJackpotSprite::showJackpotEnabled() {
    for (int number = OWL; number <= CAMEL; ++number) {
        if (number == isShowingLevel()) continue;
        Level& each = level(number);
        each.figure->clearAll();
        each.figure->set(NORMAL, animationOf(each.layout.normal, each), true);
    }
}

void SlotsAladdinJackpotSprite::showJackpotTipsByLevel(int count) {
    if (tip_) tip_->remove();
    const auto minimums = gameData().getSlotsJackpotMinBet(state().roomName());
    const auto next = static_cast<std::size_t>(count);
    const auto needed = next < minimums.size() ? std::optional(minimums[next]) : std::nullopt;
    tip_ = delegate.add(create<SlotsAladdinJackpotTip>(count, needed), SlotsWidgetZIndex::BottomBar + 1);
    tip_->setPosition(config().room.jackpots.tipPosition);
}

}  // namespace slots
