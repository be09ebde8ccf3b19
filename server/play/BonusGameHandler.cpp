#include "server/play/BonusGameHandler.h"

namespace server {

void BonusGameHandler::addCommands(CommandTable& table) {
    table.add("playgameb", this, &BonusGameHandler::playGame);
    table.add("betgameb", this, &BonusGameHandler::betGame);
    table.add("leavegameb", this, &BonusGameHandler::leaveGame);
}

BonusGame* BonusGameHandler::current() {
    auto& games = state_.seatProgress().bonusGames;
    return games.empty() ? nullptr : &games.front();
}

CommandError BonusGameHandler::playGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game) return {ErrorCode::InvalidState, "no bonus game was won"};
    // Draws the prizes, unless the game was opened before and has them already.
    const Machine& machine = *state_.seat->machine;
    if (!game->isOpened()) game->open(state_.random.pick(machine.bonusGames), machine, state_.random);
    Json fields = game->offer;
    fields["t"] = game->kind;
    fields["s"] = game->bet.total;
    fields["n"] = game->bet.lines;
    reply.response("playgameb", fields);
    return {};
}

CommandError BonusGameHandler::betGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game || !game->isOpened()) return {ErrorCode::InvalidState, "no bonus game is open"};
    reply.response("betgameb", game->outcome);
    return {};
}

CommandError BonusGameHandler::leaveGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game || !game->isOpened()) return {ErrorCode::InvalidState, "no bonus game is open"};
    Chips win = game->win;
    FreeSpinSeries& series = state_.seatProgress().series;
    const bool forSeries = game->isInFreeSpins && series.open;
    if (forSeries) {
        series.totalWin += win;
    } else {
        state_.creditWin(win);
        if (!state_.seat->tournament) reply.addPlayerUpdate();
    }
    state_.seatProgress().bonusGames.pop_front();
    reply.response("leavegameb", {{"b", win}, {"fs", forSeries}});
    return {};
}

}  // namespace server
