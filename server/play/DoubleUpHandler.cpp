#include "server/play/DoubleUpHandler.h"

#include <algorithm>

namespace server {

namespace {

constexpr int CARDS = 52, SUITS = 4;
constexpr int RED = 4, BLACK = 5;  // guesses above the four suits
constexpr Chips MAX_STAKE = Chips{1} << 50;

// Returns the factor of the stake that a guess wins, 0 = lost. Suits are diamonds, clubs, hearts, spades, so
// every other suit is red.
int payFactor(int guess, int card) {
    int suit = card % SUITS;
    if (guess < SUITS) return guess == suit ? 4 : 0;
    return (suit % 2 == 0) == (guess == RED) ? 2 : 0;
}

}  // namespace

// Price in gems, rounded up. It is only paid for a lost guess, so on average a gem brings as many chips as it
// insures. A month's gems are thus worth the rewards of a few days.
std::int64_t DoubleUpHandler::insurancePrice() const {
    const Chips chipsPerGem = 500 * state_.account.rewardMultiplier();
    return (state_.doubleUp.stake + chipsPerGem - 1) / chipsPerGem;
}

void DoubleUpHandler::addCommands(CommandTable& table) {
    table.add("playgamea", this, &DoubleUpHandler::playGame);
    table.add("betgamea", this, &DoubleUpHandler::betGame);
    table.add("leavegamea", this, &DoubleUpHandler::leaveGame);
}

CommandError DoubleUpHandler::playGame(const Parameters& parameters, Reply& reply) {
    Chips stake = parameters.number("c", 0);
    if (state_.doubleUp.open) return {ErrorCode::InvalidState, "a double-up game is already open"};
    if (stake < 1 || stake > state_.seat->doubleUpLimit)
        return {ErrorCode::BadParameter, "the stake exceeds the last win"};
    if (stake > state_.account.chips) return {ErrorCode::NotEnoughChips, "not enough chips"};
    state_.account.charge(stake);
    reply.addPlayerUpdate();
    state_.doubleUp = {true, false, stake};
    state_.seat->doubleUpLimit = 0;
    Json fields = {{"cl", Json::array()}};
    if (!state_.account.playsThemedWorlds()) fields["ic"] = insurancePrice();
    reply.response("playgamea", fields);
    return {};
}

CommandError DoubleUpHandler::betGame(const Parameters& parameters, Reply& reply) {
    DoubleUp& game = state_.doubleUp;
    if (!game.open || game.lost) return {ErrorCode::InvalidState, "no double-up game is open"};
    auto guess = parameters.number("t", -1);
    if (guess < 0 || guess > BLACK) return {ErrorCode::BadParameter, "no such guess"};
    bool insured = parameters.flag("is") && !state_.account.playsThemedWorlds();  // not sold in themed worlds
    std::int64_t price = insurancePrice();
    if (insured && price > state_.account.gems) return {ErrorCode::NotEnoughGems, "not enough gems"};

    int card = state_.random.below(CARDS);
    int factor = payFactor(static_cast<int>(guess), card);
    Chips won = std::min(game.stake * factor, MAX_STAKE);
    if (factor > 0) {
        game.stake = won;
    } else {
        game.lost = true;
        if (insured) {
            state_.account.addGems(-price);
            reply.addPlayerRecord();
        } else {
            game.stake = 0;
        }
    }
    Json fields = {{"c", card}, {"w", won}};
    if (!state_.account.playsThemedWorlds()) fields["ic"] = insurancePrice();
    reply.response("betgamea", fields);
    return {};
}

CommandError DoubleUpHandler::leaveGame(const Parameters&, Reply& reply) {
    if (!state_.doubleUp.open) return {ErrorCode::InvalidState, "no double-up game is open"};
    state_.refundDoubleUp();
    reply.addPlayerUpdate();
    return {};
}

}  // namespace server
