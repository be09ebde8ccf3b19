#include "Slots/App/View/Effect/SlotsWinNumber.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"

namespace slots {
namespace {
constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";
}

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
    if (event == SlotsWinCounter::Event::Counted) playSound(COUNTED_SOUND);
    return event;
}

void SlotsWinNumber::hush() {
    stopSound(COUNTED_SOUND);
}

}  // namespace slots
