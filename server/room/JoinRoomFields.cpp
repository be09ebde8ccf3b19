/*
 * Starts the fields with the room's name and, for machines whose rules use reel stops, adds each
 * strip as text such as "3,1,4".
 */
#include "server/room/JoinRoomFields.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "server/machine/MachineRules.h"

namespace server {

Json joinRoomFields(const std::string& room, const Machine& machine) {
    Json fields = {{"room", room}};
    if (!machine.rules->usesReelStops()) return fields;
    for (const auto& strip : machine.strips)
        fields["strip"].push_back(fmt::format("{}", fmt::join(strip, ",")));
    return fields;
}

}  // namespace server
