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
    setText(GameUtil::formatNumberWithFormat(counter_.win));
    setScale(size().width > 0 ? std::min(scale, maxWidth / size().width) : scale);
    setText("");
}

void SlotsWinNumber::start(std::function<void()> onOver) {
    onOver_ = std::move(onOver);
    count();
}

void SlotsWinNumber::skip() {
    counter_.countingSeconds = 0;
    counter_.holdingSeconds = 0.5;
    if (onOver_) count();
}

void SlotsWinNumber::count() {
    stopActions();
    run(counter_.action([this](Chips shown) { setText(GameUtil::formatNumberWithFormat(shown)); },
                        [this] { onCounted(); }, onOver_));
}

void SlotsWinNumber::onCounted() {
    if (std::exchange(isCounted_, true)) return;
    rain_->stopRain();
    playSound(COUNTED_SOUND);
}

void SlotsWinNumber::onExit() {
    if (!keepsEndSound) stopSound(COUNTED_SOUND);
    BitmapLabel::onExit();
}

}  // namespace slots
