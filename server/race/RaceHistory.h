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

    Json toJson() const { return Json(entries_); }
    void restore(const Json& json);

  private:
    Refusal list(const Parameters& parameters, Reply& reply);
    Refusal detail(const Parameters& parameters, Reply& reply);

    std::deque<Json> entries_;  // fields of the list, and `places` with those of the detail
};

}  // namespace server
