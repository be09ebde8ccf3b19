#include "Slots/App/View/Effect/SlotsWinNumber.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"

namespace slots {
namespace {
constexpr const char* COUNTED_SOUND = "SlotsAudio_NumberUp_end";
}

SlotsWinNumber::SlotsWinNumber(SlotsWinCounter counter, Ref<SlotsItemRain> rain)
    : BitmapLabel("font/font_number_slots_bigwin.fnt"), counter_(counter), rain_(std::move(rain)) {}

void SlotsWinNumber::fit(float maxWidth, float scale) {
    setText(GameUtil::formatNumberWithFormat(counter_.winValue()));
    setScale(size().width > 0 ? std::min(scale, maxWidth / size().width) : scale);
    setText("");
}

bool SlotsWinNumber::tick(double dt) {
    const auto event = counter_.tick(dt);
    setText(GameUtil::formatNumberWithFormat(counter_.shown()));
    if (event == SlotsWinCounter::Event::Counted) {
        rain_->stopRain();
        playSound(COUNTED_SOUND);
    }
    return event == SlotsWinCounter::Event::Over;
}

void SlotsWinNumber::onExit() {
    if (!keepsEndSound) stopSound(COUNTED_SOUND);
    BitmapLabel::onExit();
}

}  // namespace slots
