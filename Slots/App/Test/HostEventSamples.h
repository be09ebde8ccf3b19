#pragma once

#include <functional>
#include <string>
#include <vector>

namespace slots {

// Something that a host may tell the game, though the one here finds no occasion for it. The page "host
// events" of the developer menu has a button for each: it opens the place where the event is heard, and
// raises it there.
struct HostEventSample {
    enum class Place {
        Lobby,
        World,  // of the edition with which the program was started: --developer --edition Brasko
        Machine,
        Table,  // a machine of the lobby: those of the worlds have no seats round them and no present
    };

    std::string title = {};
    Place place = Place::Machine;
    std::function<void()> raise = [] {};
    std::function<void()> prepare = [] {};  // before the place opens
    std::function<void()> cleanUp = [] {};  // after it has been left
};

const std::vector<HostEventSample>& hostEventSamples();

}  // namespace slots
