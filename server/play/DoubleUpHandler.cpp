#include "server/play/DoubleUpHandler.h"

#include <algorithm>

namespace server {

namespace {

constexpr int CARDS = 52, SUITS = 4;
constexpr int RED = 4, BLACK = 5;  // guesses above the four suits
constexpr Chips LARGEST_STAKE = Chips{1} << 50;

// Suits run diamonds, clubs, hearts, spades: every other one is red.
int payFactor(int guess, int card) {
    int suit = card % SUITS;
    if (guess < SUITS) return guess == suit ? 4 : 0;
    return (suit % 2 == 0) == (guess == RED) ? 2 : 0;
}

}  // namespace

// In the long run each gem wins as many chips as it insures. So a month's gems bring what a few days'
// presents do.
std::int64_t DoubleUpDesk::insurancePrice() const {
    const Chips chipsOfGem = 500 * world_.account.presentFactor();
    return (world_.doubleUp.stake + chipsOfGem - 1) / chipsOfGem;
}

void DoubleUpDesk::addCommands(CommandTable& table) {
    table.add("playgamea", this, &DoubleUpDesk::playGame);
    table.add("betgamea", this, &DoubleUpDesk::betGame);
    table.add("leavegamea", this, &DoubleUpDesk::leaveGame);
}

Refusal DoubleUpDesk::playGame(const Parameters& parameters, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    Chips stake = parameters.number("c", 0);
    if (world_.doubleUp.open) return {Error::WrongOrder, "a card game is open"};
    if (stake < 1 || stake > world_.seat->doubleUpLimit) return {Error::BadParameter, "more than was won"};
    if (stake > world_.account.chips) return {Error::NotEnoughChips, "not enough chips"};
    world_.account.charge(stake);
    reply.playerChanged();
    world_.doubleUp = {true, false, stake};
    world_.seat->doubleUpLimit = 0;
    Json fields = {{"cl", Json::array()}};
    if (!world_.account.playsWorlds()) fields["ic"] = insurancePrice();
    reply.answer("playgamea", fields);
    return {};
}

Refusal DoubleUpDesk::betGame(const Parameters& parameters, Reply& reply) {
    DoubleUp& game = world_.doubleUp;
    if (!game.open || game.lost) return {Error::WrongOrder, "no card game is open"};
    auto guess = parameters.number("t", -1);
    if (guess < 0 || guess > BLACK) return {Error::BadParameter, "no such guess"};
    bool insured = parameters.flag("is") && !world_.account.playsWorlds();  // the theme sells none
    std::int64_t price = insurancePrice();
    if (insured && price > world_.account.gems) return {Error::NotEnoughGems, "not enough gems"};

    int card = world_.random.below(CARDS);
    int factor = payFactor(static_cast<int>(guess), card);
    Chips won = std::min(game.stake * factor, LARGEST_STAKE);
    if (factor > 0) {
        game.stake = won;
    } else {
        game.lost = true;
        if (insured) {
            world_.account.addGems(-price);
            reply.playerRecord();
        } else {
            game.stake = 0;
        }
    }
    Json fields = {{"c", card}, {"w", won}};
    if (!world_.account.playsWorlds()) fields["ic"] = insurancePrice();
    reply.answer("betgamea", fields);
    return {};
}

Refusal DoubleUpDesk::leaveGame(const Parameters&, Reply& reply) {
    if (!world_.doubleUp.open) return {Error::WrongOrder, "no card game is open"};
    world_.settleDoubleUp();
    reply.playerChanged();
    return {};
}

}  // namespace server
