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
constexpr char STILL = '*';  // a drum without a figure

}  // namespace

SlotsClassicFreeSpinResultView::SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music.clear();
    sound = "SlotsAudio_animation";
}

Ref<Skeleton> SlotsClassicFreeSpinResultView::addMultiplier(int z) {
    const std::string path = machineResource("Spine/X" + std::to_string(classicState().freeSpinRatio()));
    const auto multiplier = add(create<Skeleton>(path), z);
    multiplier->setPosition(screenSize().center() + MULTIPLIER);
    multiplier->setScale(config().scatterScale);
    return multiplier;
}

void SlotsClassicFreeSpinResultView::loadPage() {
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
    addMultiplier(3)->play("party", true);  // the coins fly behind it
    const auto background = add(create<Sprite>("Slots_cake_number_bg.png"), 3);
    background->setPosition(screenSize().center() + NUMBER);
    number_ = add(create<BitmapLabel>(machineResource("Slots_bonus_number.fnt"), ""), 4);
    number_->setPosition(background->position());
    showChips(0);
    counter_ = SlotsWinCounter::inSeconds(chips, config().room.endPage.countingTime);
}

void SlotsClassicFreeSpinResultView::tick(double dt) {
    if (!counter_) return;
    const auto event = counter_->tick(dt);
    showChips(counter_->shown());
    if (event == SlotsWinCounter::Event::Counted && chips > 0)
        stopCoins();  // an empty series has that comfort
    if (event == SlotsWinCounter::Event::Over) closeWidget();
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
