#include "Slots/App/View/Effect/SlotsWinNumber.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"

namespace slots {
namespace {

constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";

}  // namespace

SlotsWinNumber::SlotsWinNumber(SlotsWinCounter counter)
    : BitmapLabel("font/font_number_slots_bigwin.fnt"), counter_(counter) {}

void SlotsWinNumber::fit(float maxWidth, float scale) {
    setText(GameUtil::formatNumberWithFormat(counter_.winValue()));
    setScale(size().width > 0 ? std::min(scale, maxWidth / size().width) : scale);
    setText("");
}

SlotsWinCounter::Event SlotsWinNumber::tick(double dt) {
    const auto event = counter_.tick(dt);
    setText(GameUtil::formatNumberWithFormat(counter_.shown()));
    if (event == SlotsWinCounter::Event::Counted) celebrate();
    return event;
}

void SlotsWinNumber::celebrate() {
    playSound(COUNTED_SOUND);
    const float rest = scaleX();
    run(act::sequence(
        {act::scaleTo(0.1, rest * 1.2F, Ease::out()), act::scaleTo(0.35, rest, Ease::backOut())}));
}

void SlotsWinNumber::onExit() {
    stopSound(COUNTED_SOUND);
    BitmapLabel::onExit();
}

}  // namespace slots
