#pragma once

#include <deque>
#include <utility>

#include "server/CommandTable.h"
#include "server/tournament/Tournament.h"

namespace server {

// The player's latest finished tournaments, newest first.
class TournamentHistory {
  public:
    void addCommands(CommandTable& table);

    void add(const Tournament& tournament, const std::vector<Tournament::RankingEntry>& ranking, double now);

    // Returns the fields of "SlotsCurrentGameEndMessage", null if the history has no tournament of this room.
    Json endMessageOf(const std::string& room) const;
    // Returns the final standing for a player who returns after the end, as in the response to
    // "playtournament".
    Json standingOf(const std::string& room) const;

    // Returns whether the history has changed since the last call. It is large, and few spins change it.
    bool takeChanged() { return std::exchange(hasChanged_, false); }
    Json toJson() const { return Json(entries_); }
    // `older` is the history in save files of earlier versions.
    void restore(const Json& json, const Json& older);

  private:
    const Json& findEntry(const std::string& room) const;  // null if there is none
    CommandError list(const Parameters& parameters, Reply& reply);
    CommandError detail(const Parameters& parameters, Reply& reply);

    std::deque<Json> entries_;  // fields of the list, `places` for the detail page, and `end`
    bool hasChanged_ = false;
};

}  // namespace server
