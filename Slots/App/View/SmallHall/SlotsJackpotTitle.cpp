#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"

#include <cmath>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr float LABEL_SCALE = 0.65f;

void showChips(BitmapLabel& label, double chips) {
    label.setText(GameUtil::formatNumberWithFormat(static_cast<Chips>(std::floor(chips))));
}

}  // namespace

void SlotsJackpotTitle::init() {
    const std::string path = "Slots/SlotsCommon/Spine/Slots_smallhall_jackpot_title";
    auto sign = add(create<Skeleton>(layout_ == Layout::Three ? path + "_three" : path));
    sign->play("animation", true);
    sign_ = sign;
}

void SlotsJackpotTitle::show(const SlotsMachineJackpot& jackpot) {
    while (values_.size() < jackpot.values.size()) addValue();
    for (std::size_t i = 0; i < jackpot.values.size(); ++i) {
        Value& value = values_[i];
        value.chips = jackpot.values[i];
        value.rise = jackpot.speeds[i] / gameData().jackpotInterval;
        showChips(*value.label, value.chips);
    }
}

void SlotsJackpotTitle::addValue() {
    auto label = sign_->add(create<BitmapLabel>("font/font_slots_jackpot.fnt"));
    label->setScale(LABEL_SCALE);
    if (layout_ == Layout::Three) {  // the lowest jackpot stands lowest
        label->setAnchor(0.5f, 0.5f);
        label->setPosition(0, -57.5f + static_cast<float>(values_.size()) * 34.5f);
    } else {
        label->setAnchor(1, 0.5f);
        label->setPosition(47, -8);
    }
    values_.push_back({label});
}

void SlotsJackpotTitle::tick(double dt) {
    for (Value& value : values_) {
        value.chips += value.rise * dt;
        showChips(*value.label, value.chips);
    }
}

}  // namespace slots
