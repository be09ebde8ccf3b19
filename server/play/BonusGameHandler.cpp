#include "server/play/BonusGameHandler.h"

namespace server {

void BonusDesk::addCommands(CommandTable& table) {
    table.add("playgameb", this, &BonusDesk::playGame);
    table.add("betgameb", this, &BonusDesk::betGame);
    table.add("leavegameb", this, &BonusDesk::leaveGame);
}

BonusGame* BonusDesk::current() {
    if (!world_.seat || world_.seatProgress().bonusGames.empty()) return nullptr;
    return &world_.seatProgress().bonusGames.front();
}

Refusal BonusDesk::playGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game) return {Error::WrongOrder, "no bonus game was won"};
    // A game that was opened before comes back with the prizes it had.
    const Machine& machine = *world_.seat->machine;
    if (!game->opened()) game->open(world_.random.pick(machine.bonusGames), machine, world_.random);
    Json fields = game->offer;
    fields["t"] = game->kind;
    fields["s"] = game->stake.total;
    fields["n"] = game->stake.lines;
    reply.answer("playgameb", fields);
    return {};
}

Refusal BonusDesk::betGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game || !game->opened()) return {Error::WrongOrder, "no bonus game is open"};
    reply.answer("betgameb", game->outcome);
    return {};
}

Refusal BonusDesk::leaveGame(const Parameters&, Reply& reply) {
    BonusGame* game = current();
    if (!game || !game->opened()) return {Error::WrongOrder, "no bonus game is open"};
    Chips win = game->win;
    Series& series = world_.seatProgress().series;
    const bool forSeries = game->inSeries && series.open;
    if (forSeries) {
        series.pot += win;
    } else {
        world_.win(win);
        if (!world_.seat->race) reply.playerChanged();
    }
    world_.seatProgress().bonusGames.pop_front();
    reply.answer("leavegameb", {{"b", win}, {"fs", forSeries}});
    return {};
}

}  // namespace server
