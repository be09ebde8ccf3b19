#include "Slots/App/View/Public/SlotsChipsCounter.h"

#include <algorithm>

#include "host/session/SessionManager.h"

namespace slots {

SlotsChipsCounter::SlotsChipsCounter(const Ref<Label>& label, Chips chips)
    : scrollingNumber_(host::ScrollNumberWidgetContainer::create(label)), myChips_(chips) {
    scrollingNumber_->setTarget(chips);
}

void SlotsChipsCounter::setPauseAddingChips(bool pauseAddingChips) {
    if (pauseAddingChips) {
        scrollingNumber_->unscheduleUpdate();
    } else {
        scrollingNumber_->scheduleUpdate();
    }
}

void SlotsChipsCounter::setMyChips(Chips chips) {
    myChips_ = chips;
    refreshMyChips();
}

void SlotsChipsCounter::setDelayAddingChips(const std::string& reason, Chips chips) {
    if (chips == 0) {
        heldBack_.erase(reason);
    } else {
        heldBack_[reason] = chips;
    }
    refreshMyChips();
}

void SlotsChipsCounter::cleanDelayAddingChips() {
    heldBack_.clear();
    refreshMyChips();
}

void SlotsChipsCounter::refreshMyChips(bool notScroll) {
    heldBackTotal_ = host::SessionManager::sharedManager().hideChips(heldBack());
    // Never below 0: the player may have spent chips that are held back.
    scrollingNumber_->setTarget(std::max<Chips>(0, myChips_ - heldBack()), !notScroll);
}

Chips SlotsChipsCounter::heldBack() const {
    Chips sum = 0;
    for (const auto& [reason, chips] : heldBack_) sum += chips;
    return sum;
}

}  // namespace slots
