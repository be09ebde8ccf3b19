#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr float LABEL_SCALE = 0.65f;

}  // namespace

void showJackpot(BitmapLabel& label, Chips value, float scale) {
    constexpr float MAX_UNSCALED_CHARACTERS = 9;
    const std::string text = GameUtil::formatNumberWithFormat(value);
    if (text.size() != label.text().size())
        label.setScale(scale * std::min(1.0F, MAX_UNSCALED_CHARACTERS / static_cast<float>(text.size())));
    label.setText(text);
}

void SlotsJackpotTitle::init() {
    const std::string path = "Slots/SlotsCommon/Spine/Slots_smallhall_jackpot_title";
    auto sign = add(create<Skeleton>(layout_ == Layout::Three ? path + "_three" : path));
    sign->play("animation", true);
    sign_ = sign;
    scheduleUpdate();
}

void SlotsJackpotTitle::show(const SlotsMachineJackpot& jackpot) {
    while (values_.size() < jackpot.values.size()) addValue();
    for (std::size_t i = 0; i < jackpot.values.size(); ++i) {
        Value& value = values_[i];
        value.chips = jackpot.values[i];
        value.growth = jackpot.speeds[i] / gameData().jackpotInterval;
        showJackpot(*value.label, static_cast<Chips>(value.chips), LABEL_SCALE);
    }
}

void SlotsJackpotTitle::addValue() {
    auto label = sign_->add(create<BitmapLabel>("font/font_slots_jackpot.fnt"));
    if (layout_ == Layout::Three) {  // the lowest jackpot is at the bottom
        label->setPosition(0, -57.5f + static_cast<float>(values_.size()) * 34.5f);
    } else {
        label->setAnchor(1, 0.5f);
        label->setPosition(47, -8);
    }
    values_.push_back({label});
}

void SlotsJackpotTitle::update(double dt) {
    for (Value& value : values_) {
        value.chips += value.growth * dt;
        showJackpot(*value.label, static_cast<Chips>(value.chips), LABEL_SCALE);
    }
}

}  // namespace slots
