#include "Slots/App/Controller/SlotsTournamentScore.h"

namespace slots {

void SlotsTournamentScore::receive(const TournamentState& state) {
    state_ = state;
    isRankingNew_ = true;
}

void SlotsTournamentScore::setDelayAddingScore(const std::string& reason, Chips amount) {
    if (amount > 0) {
        held_[reason] = amount;
    } else {
        held_.erase(reason);
    }
}

Chips SlotsTournamentScore::getDelayAddingScore() const {
    Chips sum = 0;
    for (const auto& [reason, amount] : held_) sum += amount;
    return sum;
}

std::optional<TournamentState> SlotsTournamentScore::takeRanking() {
    if (getDelayAddingScore() > 0 || !std::exchange(isRankingNew_, false)) return {};
    return state_;
}

}  // namespace slots
