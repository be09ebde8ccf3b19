#include "Slots/App/View/Effect/SlotsWinNumber.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"

namespace slots {
namespace {

constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";
constexpr std::array REACHED{0.0, 0.12, 0.4, 1.0};  // of the win, after each third of the time

Chips inRushes(Chips counted, Chips win) {
    if (counted >= win) return win;
    const double thirds = 3 * static_cast<double>(counted) / static_cast<double>(win);
    const auto rush = static_cast<std::size_t>(thirds);
    const double part = thirds - static_cast<double>(rush);
    const double reached = std::lerp(REACHED[rush], REACHED[rush + 1], part * part);
    return static_cast<Chips>(std::ceil(static_cast<double>(win) * reached));
}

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
    setText(GameUtil::formatNumberWithFormat(inRushes(counter_.shown(), counter_.winValue())));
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
