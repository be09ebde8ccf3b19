#pragma once

#include <functional>
#include <string>
#include <vector>

namespace slots {

// An event that a host may send, or a season that it may start, for the page "host events" of the developer
// menu. A button opens the place that handles the event, and raises it there.
struct HostEventSample {
    enum class Place {
        Lobby,
        World,  // hall of a themed world; needs an edition with worlds, as with --edition Brasko
        Machine,
        LobbyMachine,  // has seats and a gift box
    };

    std::string title = {};
    Place place = Place::Machine;
    std::function<void()> raise = [] {};
    std::function<void()> prepare = [] {};  // called before the place is opened
    std::function<void()> cleanUp = [] {};  // called after the developer has left the place
};

const std::vector<HostEventSample>& hostEventSamples();

}  // namespace slots
