#include "Slots/App/View/Classic/SlotsClassicFreeSpinResultView.h"

#include <algorithm>
#include <string>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Classic/SlotsClassicStateManager.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsWinCounter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = EndPages::all().add<SlotsClassicFreeSpinResultView>("SlotsClassicFreeSpinResultView");

constexpr Point MULTIPLIER_OFFSET{0, 50};  // relative to the centre of the screen
constexpr Point NUMBER_OFFSET{0, -150};
constexpr float MAX_NUMBER_WIDTH = 690;

}  // namespace

SlotsClassicFreeSpinResultView::SlotsClassicFreeSpinResultView(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    music = "";
    sound = "SlotsAudio_animation";
}

void SlotsClassicFreeSpinResultView::loadPage() {
    const std::string path = machineResource("Spine/X" + std::to_string(classicState().freeSpinRatio()));
    const auto multiplier = create<Skeleton>(path);
    multiplier->setWaitsForPictures(true);
    multiplier->setPosition(screenSize().center() + MULTIPLIER_OFFSET);
    multiplier->setScale(config().scatterScale);
    multiplier->onEnd([this](int, const std::string&) { onAnimationEnd(); });
    multiplier->play("animation");
    add(multiplier, 1);
    coins_ = add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin), 2);
    coins_->isRain = false;
    coins_->sound = machineResource("SlotsAudio_coin.mp3");
}

void SlotsClassicFreeSpinResultView::onAnimationEnd() {
    coins_->startRain();
    const auto background = add(create<Sprite>("Slots_cake_number_bg.png"), 3);
    background->setPosition(screenSize().center() + NUMBER_OFFSET);
    const auto number =
        add(create<BitmapLabel>(machineResource("Slots_bonus_number.fnt"), std::to_string(chips)), 4);
    number->setPosition(background->position());
    number->setScale(std::min(1.0F, MAX_NUMBER_WIDTH / number->size().width));
    number->setText("0");
    number->run(SlotsWinCounter::inExactSeconds(chips, 2, 2)
                    .action([&number = *number](Chips shown) { number.setText(std::to_string(shown)); },
                            [this] {
                                if (chips > 0) coins_->stopRain();
                            },
                            [this] { closeWidget(); }));
}

}  // namespace slots
