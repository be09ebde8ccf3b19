#include "server/play/FreeSpinHandler.h"

#include <algorithm>

#include "server/machine/MachineRules.h"

namespace server {

void SeriesDesk::addCommands(CommandTable& table) {
    table.add("playfreegame", this, &SeriesDesk::playFreeGame);
    table.add("betfreegame", this, &SeriesDesk::betFreeGame);
    table.add("setwild", this, &SeriesDesk::setWild);
    table.add("leavefreegame", this, &SeriesDesk::leaveFreeGame);
}

Refusal SeriesDesk::playFreeGame(const Parameters&, Reply&) {
    // It only announces the series; it may come early, twice or after a refused choice.
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    return {};
}

Refusal SeriesDesk::choose(std::int64_t choice, std::uint64_t request) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    if (isOvertaken(request)) return {};
    const Machine& machine = *world_.seat->machine;
    Series& series = world_.seatProgress().series;
    if (!series.open || !series.choosing) return {Error::WrongOrder, "there is nothing to choose"};
    const auto choices = machine.rules->choices(machine, series);
    if (std::find(choices.begin(), choices.end(), choice) == choices.end())
        return {Error::BadParameter, "no such choice"};
    machine.rules->choose(machine, static_cast<int>(choice), series);
    world_.lastPlay = request;
    return {};
}

Refusal SeriesDesk::betFreeGame(const Parameters& parameters, Reply& reply) {
    if (auto refusal = choose(parameters.number("b", -1), reply.request())) return refusal;
    reply.answer("betfreegame", Json::object());
    return {};
}

Refusal SeriesDesk::setWild(const Parameters& parameters, Reply& reply) {
    return choose(parameters.number("i", -1), reply.request());
}

Refusal SeriesDesk::leaveFreeGame(const Parameters&, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    if (world_.seat->race) return {Error::WrongOrder, "tournaments book free spins one by one"};
    Series& series = world_.seatProgress().series;
    Chips pot = series.pot;
    if (series.open) {
        world_.account.credit(pot);
        world_.seat->doubleUpLimit = pot;
        if (series.playedOut()) {
            series = {};
        } else {
            series.pot = 0;  // the answer that brought more free spins was lost: they are still his
        }
    }
    reply.playerChanged();
    reply.answer("leavefreegame", {{"w", pot}});
    return {};
}

}  // namespace server
