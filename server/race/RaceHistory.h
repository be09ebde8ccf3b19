#pragma once

#include <deque>

#include "server/CommandTable.h"
#include "server/race/Race.h"

namespace server {

// The tournaments that the player has finished, newest first.
class RaceHistory {
  public:
    void enter(CommandTable& table);

    void add(const Race& race, const std::vector<Race::Place>& result, double now);

    // Fields of "SlotsCurrentGameEndMessage"; null: no tournament of that room has ended.
    Json endOf(const std::string& room) const;

    Json toJson() const { return Json(entries_); }
    void restore(const Json& json);

  private:
    Refusal list(const Parameters& parameters, Reply& reply);
    Refusal detail(const Parameters& parameters, Reply& reply);

    std::deque<Json> entries_;  // fields of the list, `places` with those of the detail, and `end`
};

}  // namespace server
