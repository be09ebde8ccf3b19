#include "Slots/App/View/Classic/SlotsClassicFreeSpinResultView.h"

#include <algorithm>
#include <string>

#include "Common/GameUtil.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Classic/SlotsClassicStateManager.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = EndPages::all().add<SlotsClassicFreeSpinResultView>("SlotsClassicFreeSpinResultView");

constexpr const char* COUNTING = "SlotsAudio_coin";
constexpr Point MULTIPLIER{0, 50};  // from the middle of the screen
constexpr Point NUMBER{0, -150};
constexpr float NUMBER_WIDTH = 690;  // at most
constexpr std::size_t DRUMS = 7;
constexpr char STILL = '*';     // a drum without a figure
constexpr double PAID = 0.4;    // of the counting: then the number waits for the multiplier ...
constexpr double STRUCK = 0.6;  // ... until here

}  // namespace

SlotsClassicFreeSpinResultView::SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music.clear();
    if (chips > 0) sound = "SlotsAudio_animation";
}

Ref<Skeleton> SlotsClassicFreeSpinResultView::addMultiplier(int z) {
    const std::string path = machineResource("Spine/X" + std::to_string(classicState().freeSpinRatio()));
    const auto multiplier = add(create<Skeleton>(path), z);
    multiplier->setPosition(screenSize().center() + MULTIPLIER);
    multiplier->setScale(config().scatterScale);
    return multiplier;
}

void SlotsClassicFreeSpinResultView::loadPage() {
    if (chips <= 0) return loadComfort();
    addShade(*this, 150);
    multiplier_ = addMultiplier(1);
    multiplier_->onEnd([this](int, const std::string&) { onAnimationEnd(); });
    multiplier_->play("animation");
    coins_ = add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin), 2);
    coins_->isRain = false;
}

void SlotsClassicFreeSpinResultView::onAnimationEnd() {
    coins_->startRain();
    loopSound(COUNTING);
    multiplier_->play("light", true);
    party_ = addMultiplier(3);  // the coins fly behind it
    party_->play("party", true);
    const auto background = add(create<Sprite>("Slots_cake_number_bg.png"), 3);
    background->setPosition(screenSize().center() + NUMBER);
    number_ = add(create<BitmapLabel>(machineResource("Slots_bonus_number.fnt"), ""), 4);
    number_->setPosition(background->position());
    showChips(0);
    // A choice that was made anew on the way has multiplied only a part: then the sum is told in one go.
    paid_ = classicState().hasOneRatio() ? chips / classicState().freeSpinRatio() : chips;
    counter_ = SlotsWinCounter::inSeconds(chips, config().room.endPage.countingTime);
}

void SlotsClassicFreeSpinResultView::tick(double dt) {
    if (!counter_) return;
    const auto event = counter_->tick(dt);
    showChips(told(counter_->shown()));
    const auto strikes = static_cast<Chips>(static_cast<double>(chips) * PAID);
    if (!hasStruck_ && paid_ != chips && counter_->shown() >= strikes) strike();
    if (event == SlotsWinCounter::Event::Counted) stopCoins();
    if (event == SlotsWinCounter::Event::Over) closeWidget();
}

Chips SlotsClassicFreeSpinResultView::told(Chips counted) const {
    if (paid_ == chips || counted >= chips) return counted;
    const double share = static_cast<double>(counted) / static_cast<double>(chips);
    const double before = std::min(1.0, share / PAID);
    const double after = std::max(0.0, (share - STRUCK) / (1 - STRUCK));
    return static_cast<Chips>(static_cast<double>(paid_) * before +
                              static_cast<double>(chips - paid_) * after);
}

void SlotsClassicFreeSpinResultView::strike() {
    hasStruck_ = true;
    party_->set(1, "struck", false);
    const auto multiplier = addMultiplier(5);  // before the drums
    multiplier->onEnd([&multiplier = *multiplier](int, const std::string&) { multiplier.remove(); });
    multiplier->play("strikes");
    playSound("SlotsAudio_win_effect_3");
}

void SlotsClassicFreeSpinResultView::showChips(Chips shown) {
    const std::size_t figures = std::to_string(shown).size();
    number_->setText(std::string(DRUMS - std::min(DRUMS, figures), STILL) +
                     GameUtil::formatNumberWithFormat(shown));
    number_->setScale(std::min(1.0F, NUMBER_WIDTH / number_->size().width));
}

void SlotsClassicFreeSpinResultView::stopCoins() {
    if (coins_) coins_->stopRain();
    stopSound(COUNTING);
}

void SlotsClassicFreeSpinResultView::onExit() {
    stopCoins();
    SlotsBaseFreeSpinEndWidget::onExit();
}

}  // namespace slots
