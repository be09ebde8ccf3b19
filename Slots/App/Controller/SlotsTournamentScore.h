#pragma once

#include <algorithm>
#include <map>
#include <optional>
#include <string>

#include "Common/Messages.h"

namespace slots {

// The part of a tournament's state that the player may see. The server counts a win at once, but the shown
// score and ranking do not include it until it has been counted up on the screen.
class SlotsTournamentScore {
  public:
    void receive(const TournamentState& state);
    // Sets the final score, which includes what the server has added at the end of the tournament.
    void setMyScore(Chips score) { state_.userScore = score; }
    // Holds back an amount, which replaces the previous amount for the same reason. 0 or less releases it.
    void setDelayAddingScore(const std::string& reason, Chips amount);
    // Returns the sum of all amounts that are held back.
    Chips getDelayAddingScore() const;
    void cleanDelayAddingScore() { held_.clear(); }

    // Returns the score to show. It never falls, although a mystery jackpot is held back before the server
    // has counted it.
    Chips shown() { return shown_ = std::max(shown_, state_.userScore - getDelayAddingScore()); }
    const TournamentState& state() const { return state_; }
    // Returns a new ranking once, and only while no amount is held back.
    std::optional<TournamentState> takeRanking();

  private:
    TournamentState state_;
    Chips shown_ = 0;
    bool isRankingNew_ = false;
    std::map<std::string, Chips> held_;
};

}  // namespace slots
