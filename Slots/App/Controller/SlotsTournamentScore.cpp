#include "Slots/App/Controller/SlotsTournamentScore.h"

namespace slots {

void SlotsTournamentScore::receive(const TournamentState& state) {
    state_ = state;
    isRankingNew_ = true;
}

void SlotsTournamentScore::hold(const std::string& reason, Chips amount) {
    if (amount > 0) {
        held_[reason] = amount;
    } else {
        held_.erase(reason);
    }
}

void SlotsTournamentScore::end(Chips score) {
    held_.clear();
    state_.userScore = score;
}

Chips SlotsTournamentScore::shown() const {
    Chips shown = state_.userScore;
    for (const auto& [reason, amount] : held_) shown -= amount;
    return shown;
}

std::optional<TournamentState> SlotsTournamentScore::takeRanking() {
    if (!held_.empty() || !std::exchange(isRankingNew_, false)) return {};
    return state_;
}

}  // namespace slots
