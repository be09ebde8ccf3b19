#include "server/play/SpinHandler.h"

#include <algorithm>

#include "server/machine/Jackpot.h"
#include "server/machine/PlaySpin.h"
#include "server/play/Levels.h"
#include "server/tournament/TournamentHandler.h"

namespace server {

namespace {
constexpr double FESTIVAL_GIFT_CHANCE = 0.02;  // per paid spin
}  // namespace

void SpinHandler::addCommands(CommandTable& table) {
    table.add("spin", this, &SpinHandler::spin);
}

CommandError SpinHandler::readForcedOutcome(const Parameters& parameters,
                                            std::optional<ForcedOutcome>& forced) {
    std::vector<std::string> outcome;
    if (parameters.has("test")) {
        if (!state_.developer) return {ErrorCode::BadParameter, "only developers can force results"};
        outcome = parameters.texts("test");
    } else if (!state_.nextForcedOutcome.empty()) {
        outcome = state_.nextForcedOutcome;
    } else {
        return {};
    }
    state_.nextForcedOutcome.clear();
    forced = parseForcedOutcome(outcome, *state_.seat->machine);
    if (!forced) return {ErrorCode::BadParameter, "unknown forced result"};
    return {};
}

CommandError SpinHandler::spin(const Parameters& parameters, Reply& reply) {
    state_.refundDoubleUp();
    std::optional<ForcedOutcome> forced;
    if (auto error = readForcedOutcome(parameters, forced)) return error;
    const ForcedOutcome* wanted = forced ? &*forced : nullptr;
    CommandError error = state_.seat->tournament ? tournaments_.spin(parameters, wanted, reply)
                                                 : play(parameters, wanted, reply);
    if (!error) state_.lastPlayRequest = std::max(state_.lastPlayRequest, reply.request());
    return error;
}

CommandError SpinHandler::play(const Parameters& parameters, const ForcedOutcome* wanted, Reply& reply) {
    MachineProgress& progress = state_.seatProgress();
    if (progress.series.left > 0) {
        playFree(progress, wanted, reply);
        return {};
    }
    const Seat& seat = *state_.seat;
    const auto bet = readBet(parameters, *seat.machine, state_.account.level, seat.betRatio);
    if (!bet) return {ErrorCode::BadParameter, "this machine does not offer this bet"};
    if (state_.account.chips < bet->total) return {ErrorCode::NotEnoughChips, "not enough chips"};
    if (state_.account.playsThemedWorlds()) state_.account.offerFirstPayment(state_.now);
    playPaid(progress, *bet, wanted, reply);
    return {};
}

void SpinHandler::playFree(MachineProgress& progress, const ForcedOutcome* forced, Reply& reply) {
    const Bet bet = progress.series.bet;
    playFreeSpin(*state_.seat->machine, progress.series, state_.random, forced, result_);

    Chips win = result_.win + result_.scatterWin;
    progress.series.totalWin += win;
    if (result_.bonusGame) progress.bonusGames.push_back({bet, true});
    addSpinResponse(bet, win, false, reply);
}

void SpinHandler::playPaid(MachineProgress& progress, const Bet& bet, const ForcedOutcome* forced,
                           Reply& reply) {
    const Machine& machine = *state_.seat->machine;
    Account& account = state_.account;
    account.charge(bet.total);
    FreeSpinSeries previousSeries = std::exchange(progress.series, {});

    const auto jackpotWon = playSpinWithJackpots({machine, bet, progress.series, state_.random, forced},
                                                 account.level, jackpots_.values(machine), result_);
    const Chips jackpot = jackpotWon ? jackpots_.win(machine, *jackpotWon, reply) : 0;
    if (jackpotWon) result_.jackpotLine = result_.lines.empty() ? 0 : result_.lines.front().line;

    Chips win = result_.win;
    if (result_.freeSpins > 0) {
        // Adds the scatter pay to the total win of the free spins, from which the client's win label counts
        // up.
        openSeries(machine, bet, result_, progress.series);
        progress.series.totalWin = result_.scatterWin;
    } else {
        win += result_.scatterWin;
    }
    if (previousSeries.awaitsChoice() && !progress.series.open) {
        // Keeps won free spins for which the player has not chosen yet, as the response may have been lost.
        progress.series = std::move(previousSeries);
    } else {
        // Pays what earlier free spins have won and was not paid yet.
        account.credit(previousSeries.totalWin);
    }
    if (result_.bonusGame) progress.bonusGames.push_back({bet, false});

    bool doubled = account.doubleNextWin && win > 0;
    if (doubled) {
        win *= 2;
        account.doubleNextWin = false;
    }
    account.credit(win + jackpot);
    state_.seat->doubleUpLimit = win;
    account.daily.quests.count(Quest::Spins, 1);
    if (win > 0) account.daily.quests.count(Quest::Wins, 1);
    if (machine.prize && progress.prize.progress < machine.prize->maxProgress())
        machine.prize->addProgress(machine, bet, result_, progress.prize);
    const bool showsFoundGifts = !state_.account.playsThemedWorlds();  // only lobby machines show found gifts
    if (showsFoundGifts && state_.isFestivalActive()) findFestivalGift(reply);
    gainExperience(state_, bet.total, forced && forced->levelUp, reply);
    reply.addPlayerUpdate();
    addSpinResponse(bet, win, doubled, reply);
}

void SpinHandler::findFestivalGift(Reply& reply) {
    if (!state_.random.chance(FESTIVAL_GIFT_CHANCE)) return;
    ++state_.account.festivalGifts;
    reply.event("UpdateFestivalGiftMessage", nullptr);
}

void SpinHandler::addSpinResponse(const Bet& bet, Chips win, bool doubled, Reply& reply) const {
    const Account& account = state_.account;
    Json fields = describeSpin(result_, bet, win, doubled);
    fields["el"] = account.level;
    fields["es"] = account.experience;
    fields["ea"] = account.experienceNeeded();
    if (state_.seat->machine->prize) fields["jp"] = state_.seatProgress().prize.progress;
    reply.response("spin", std::move(fields));
}

}  // namespace server
