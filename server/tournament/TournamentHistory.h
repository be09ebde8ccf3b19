#pragma once

#include <deque>
#include <utility>

#include "server/CommandTable.h"
#include "server/tournament/Tournament.h"

namespace server {

// The tournaments that the player has finished, newest first.
class TournamentHistory {
  public:
    void addCommands(CommandTable& table);

    void add(const Tournament& tournament, const std::vector<Tournament::RankingEntry>& result, double now);

    // Fields of "SlotsCurrentGameEndMessage"; null: no tournament of that room has ended.
    Json endMessageOf(const std::string& room) const;
    // Fields of "playtournament" for who comes back when it is over.
    Json standingOf(const std::string& room) const;

    // True once after a change: all of it is large, and most spins change none of it.
    bool takeChanged() { return std::exchange(hasChanged_, false); }
    Json toJson() const { return Json(entries_); }
    // `older` is what earlier versions have saved among the rest.
    void restore(const Json& json, const Json& older);

  private:
    const Json& findEntry(const std::string& room) const;  // null: there is none
    CommandError list(const Parameters& parameters, Reply& reply);
    CommandError detail(const Parameters& parameters, Reply& reply);

    std::deque<Json> entries_;  // fields of the list, `places` with those of the detail, and `end`
    bool hasChanged_ = false;
};

}  // namespace server
