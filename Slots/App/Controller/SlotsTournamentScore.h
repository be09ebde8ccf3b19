#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <string>

#include "Common/Messages.h"

namespace slots {

// What the player may see of a tournament's state. The server counts a win at once; here it is held back
// until it has been presented, and so is the ranking that follows from it.
class SlotsTournamentScore {
  public:
    void receive(const TournamentState& state);
    // What the race has awarded at its end counts, too.
    void setMyScore(Chips score) { state_.userScore = score; }
    // Holds an amount back for a reason, in place of the one before; 0 or less releases it.
    void setDelayAddingScore(const std::string& reason, Chips amount);
    // All that is held back.
    Chips getDelayAddingScore() const;
    void cleanDelayAddingScore() { held_.clear(); }

    // It only rises: a mystery jackpot is held back before the server has counted it.
    Chips shown() { return shown_ = std::max(shown_, state_.userScore - getDelayAddingScore()); }
    const TournamentState& state() const { return state_; }
    // The newest ranking, once, as soon as nothing is held back.
    std::optional<TournamentState> takeRanking();

  private:
    TournamentState state_;
    Chips shown_ = 0;
    bool isRankingNew_ = false;
    std::map<std::string, Chips> held_;
};

}  // namespace slots
