#include "server/play/FreeSpinHandler.h"

#include <algorithm>

#include "server/machine/MachineRules.h"

namespace server {

void FreeSpinHandler::addCommands(CommandTable& table) {
    table.add("playfreegame", this, &FreeSpinHandler::playFreeGame);
    table.add("betfreegame", this, &FreeSpinHandler::betFreeGame);
    table.add("setwild", this, &FreeSpinHandler::setWild);
    table.add("leavefreegame", this, &FreeSpinHandler::leaveFreeGame);
}

CommandError FreeSpinHandler::playFreeGame(const Parameters&, Reply&) {
    // The client sends this command when it starts to show free spins. It changes nothing on the server.
    return {};
}

CommandError FreeSpinHandler::choose(std::int64_t choice, std::uint64_t request) {
    if (isStale(request)) return {};
    const Machine& machine = *state_.seat->machine;
    FreeSpinSeries& series = state_.seatProgress().series;
    if (!series.open || !series.canChoose) return {ErrorCode::InvalidState, "no choice is pending"};
    const auto choices = machine.rules->choices(machine, series);
    if (std::find(choices.begin(), choices.end(), choice) == choices.end())
        return {ErrorCode::BadParameter, "no such choice"};
    machine.rules->choose(machine, static_cast<int>(choice), series);
    state_.lastPlayRequest = request;
    return {};
}

CommandError FreeSpinHandler::betFreeGame(const Parameters& parameters, Reply& reply) {
    if (auto error = choose(parameters.number("b", -1), reply.request())) return error;
    reply.response("betfreegame", Json::object());
    return {};
}

CommandError FreeSpinHandler::setWild(const Parameters& parameters, Reply& reply) {
    return choose(parameters.number("i", -1), reply.request());
}

CommandError FreeSpinHandler::leaveFreeGame(const Parameters&, Reply& reply) {
    if (state_.seat->tournament)
        return {ErrorCode::InvalidState, "tournaments credit each free spin at once"};
    FreeSpinSeries& series = state_.seatProgress().series;
    Chips totalWin = series.totalWin;
    if (series.open) {
        state_.account.credit(totalWin);
        state_.seat->doubleUpLimit = totalWin;
        if (series.isFinished()) {
            series = {};
        } else {
            // Continues a series that is not over: the client has missed the response that added more free
            // spins.
            series.totalWin = 0;
        }
    }
    reply.addPlayerUpdate();
    reply.response("leavefreegame", {{"w", totalWin}});
    return {};
}

}  // namespace server
