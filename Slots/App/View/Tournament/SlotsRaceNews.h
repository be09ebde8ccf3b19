#pragma once

#include <set>
#include <string>

#include "engine/scene/Timer.h"
#include "host/HostEvents.h"

namespace slots {

// Tells the player of tournaments that have ended without him, one after another, wherever he is by then: in
// a hall, or between two spins of a machine. The server remembers each until its result has been seen.
class SlotsRaceNews {
  public:
    SlotsRaceNews();
    ~SlotsRaceNews();
    SlotsRaceNews(const SlotsRaceNews&) = delete;
    SlotsRaceNews& operator=(const SlotsRaceNews&) = delete;

    bool isDue() const { return next(); }
    void tellNext();

    // The player knows how the tournament in that room has ended.
    void setSeen(const std::string& serverRoom);

  private:
    void watch(double dt);
    const host::SlotsCurrentGameEndMessage* next() const;

    engine::TimerHandle watch_;
    double quietFor_ = 0;
    std::set<std::string> seen_;  // the server may not have heard of it yet
};

}  // namespace slots
