#include "Slots/App/View/Public/SlotsChipsCounter.h"

namespace slots {

SlotsChipsCounter::SlotsChipsCounter(const Ref<Label>& label, Chips chips)
    : number_(host::ScrollNumberWidgetContainer::create(label)), chips_(chips) {
    number_->setNumberFormat(2);
    number_->setTarget(chips);
}

SlotsChipsCounter::~SlotsChipsCounter() {
    number_->release();
}

void SlotsChipsCounter::setDelayAddingChips(const std::string& reason, Chips chips) {
    if (chips == 0) {
        heldBack_.erase(reason);
    } else {
        heldBack_[reason] = chips;
    }
    refresh(true);
}

void SlotsChipsCounter::refresh(bool isRolling) {
    Chips target = chips_;
    for (const auto& [reason, chips] : heldBack_) target -= chips;
    number_->setTarget(target, isRolling);
}

}  // namespace slots
