#include "server/play/SeriesDesk.h"

#include "server/machine/MachineRules.h"

namespace server {

void SeriesDesk::enter(CommandTable& table) {
    using enum CommandTable::Effect;
    table.add("playfreegame", Asks, this, &SeriesDesk::playFreeGame);
    table.add("betfreegame", Changes, this, &SeriesDesk::betFreeGame);
    table.add("setwild", Changes, this, &SeriesDesk::setWild);
    table.add("leavefreegame", Changes, this, &SeriesDesk::leaveFreeGame);
}

Refusal SeriesDesk::playFreeGame(const Parameters&, Reply&) {
    // It only announces the series; it may come early, twice or after a refused choice.
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    return {};
}

Refusal SeriesDesk::betFreeGame(const Parameters& parameters, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    const Machine& machine = *world_.seat->machine;
    Series& series = world_.seatProgress().series;
    if (!series.open) return {Error::WrongOrder, "no free spins to choose"};
    if (!rulesOfType(machine.type)->chooseFreeSpins(machine, parameters.number("b", -1), series))
        return {Error::BadParameter, "no such choice"};
    reply.answer("betfreegame", Json::object());
    return {};
}

Refusal SeriesDesk::setWild(const Parameters& parameters, Reply&) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    const Machine& machine = *world_.seat->machine;
    Series& series = world_.seatProgress().series;
    if (!series.open) return {Error::WrongOrder, "no free spins"};
    if (!rulesOfType(machine.type)->placeWild(machine, parameters.number("i", -1), series))
        return {Error::BadParameter, "no wild may stand there"};
    return {};
}

void SeriesDesk::choiceRefused() {
    if (world_.seat && rulesOfType(world_.seat->machine->type)->offersChoice())
        world_.seatProgress().series.left = 0;
}

Refusal SeriesDesk::leaveFreeGame(const Parameters&, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    if (world_.seat->race) return {Error::WrongOrder, "tournaments book free spins one by one"};
    Series& series = world_.seatProgress().series;
    Chips pot = series.pot;
    if (series.open) {
        world_.account.credit(pot);
        world_.seat->doubleUpLimit = pot;
        series = {};
    }
    reply.playerChanged();
    reply.answer("leavefreegame", {{"w", pot}});
    return {};
}

}  // namespace server
