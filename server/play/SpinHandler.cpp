#include "server/play/SpinHandler.h"

#include <algorithm>

#include "server/machine/Jackpot.h"
#include "server/machine/PlaySpin.h"
#include "server/play/Levels.h"
#include "server/tournament/TournamentHandler.h"

namespace server {

namespace {
constexpr double FESTIVAL_GIFT_CHANCE = 0.02;  // with each paid spin
}  // namespace

void SpinDesk::addCommands(CommandTable& table) {
    table.add("spin", this, &SpinDesk::spin);
}

Refusal SpinDesk::readForcedOutcome(const Parameters& parameters, std::optional<Forced>& forced) {
    std::vector<std::string> test;
    if (parameters.has("test")) {
        if (!world_.developer) return {Error::BadParameter, "forced results are for developers"};
        test = parameters.texts("test");
    } else if (!world_.forcedNext.empty()) {
        test = world_.forcedNext;
    } else {
        return {};
    }
    world_.forcedNext.clear();
    forced = readForced(test, *world_.seat->machine);
    if (!forced) return {Error::BadParameter, "unknown forced result"};
    return {};
}

Refusal SpinDesk::spin(const Parameters& parameters, Reply& reply) {
    if (!world_.seat) return {Error::NotInRoom, "no machine was entered"};
    world_.settleDoubleUp();
    std::optional<Forced> forced;
    if (auto refusal = readForcedOutcome(parameters, forced)) return refusal;
    const Forced* wanted = forced ? &*forced : nullptr;
    Refusal refusal =
        world_.seat->race ? races_.spin(parameters, wanted, reply) : play(parameters, wanted, reply);
    if (!refusal) world_.lastPlay = std::max(world_.lastPlay, reply.request());
    return refusal;
}

Refusal SpinDesk::play(const Parameters& parameters, const Forced* wanted, Reply& reply) {
    Progress& progress = world_.seatProgress();
    if (progress.series.left > 0) {
        playFree(progress, wanted, reply);
        return {};
    }
    const Seat& seat = *world_.seat;
    const auto stake = readStake(parameters, *seat.machine, world_.account.level, seat.betRatio);
    if (!stake) return {Error::BadParameter, "no such stake on this machine"};
    if (world_.account.chips < stake->total) return {Error::NotEnoughChips, "not enough chips"};
    if (world_.account.playsWorlds()) world_.account.offerFirstPayment(world_.now);
    playPaid(progress, *stake, wanted, reply);
    return {};
}

void SpinDesk::playFree(Progress& progress, const Forced* forced, Reply& reply) {
    const Stake stake = progress.series.stake;
    playFreeSpin(*world_.seat->machine, progress.series, world_.random, forced, result_);

    Chips win = result_.win + result_.scatterWin;
    progress.series.pot += win;
    if (result_.bonusGame) progress.bonusGames.push_back({stake, true});
    answer(stake, win, false, reply);
}

void SpinDesk::playPaid(Progress& progress, const Stake& stake, const Forced* forced, Reply& reply) {
    const Machine& machine = *world_.seat->machine;
    Account& account = world_.account;
    account.charge(stake.total);
    Series last = std::exchange(progress.series, {});

    const auto jackpotWon = playForJackpots({machine, stake, progress.series, world_.random, forced},
                                            account.level, jackpots_.values(machine), result_);
    const Chips jackpot = jackpotWon ? jackpots_.win(machine, *jackpotWon, reply) : 0;
    if (jackpotWon) result_.jackpotLine = result_.lines.empty() ? 0 : result_.lines.front().line;

    Chips win = result_.win;
    if (result_.freeSpins > 0) {
        // The scatter pay opens the pot of the series; the win label of the client starts from it.
        openSeries(machine, stake, result_, progress.series);
        progress.series.pot = result_.scatterWin;
    } else {
        win += result_.scatterWin;
    }
    if (last.awaitsChoice() && !progress.series.open) {
        progress.series = std::move(last);  // its answer was lost; he will choose when he sees it
    } else {
        account.credit(last.pot);  // it was played out and never left
    }
    if (result_.bonusGame) progress.bonusGames.push_back({stake, false});

    bool doubled = account.doubleNextWin && win > 0;
    if (doubled) {
        win *= 2;
        account.doubleNextWin = false;
    }
    account.credit(win + jackpot);
    world_.seat->doubleUpLimit = win;
    account.daily.quests.count(Quest::Spins, 1);
    if (win > 0) account.daily.quests.count(Quest::Wins, 1);
    if (machine.prize && progress.prize.progress < machine.prize->complete())
        machine.prize->grow(machine, stake, result_, progress.prize);
    const bool hasBoxForGifts = !world_.account.playsWorlds();  // in the machine's upper bar
    if (hasBoxForGifts && world_.festival()) findFestivalGift(reply);
    gainExperience(world_, stake.total, forced && forced->levelUp, reply);
    reply.playerChanged();
    answer(stake, win, doubled, reply);
}

void SpinDesk::findFestivalGift(Reply& reply) {
    if (!world_.random.chance(FESTIVAL_GIFT_CHANCE)) return;
    ++world_.account.festivalGifts;
    reply.event("UpdateFestivalGiftMessage", nullptr);
}

void SpinDesk::answer(const Stake& stake, Chips win, bool doubled, Reply& reply) const {
    const Account& account = world_.account;
    Json fields = describeSpin(result_, stake, win, doubled);
    fields["el"] = account.level;
    fields["es"] = account.experience;
    fields["ea"] = account.experienceNeeded();
    if (world_.seat->machine->prize) fields["jp"] = world_.seatProgress().prize.progress;
    reply.answer("spin", std::move(fields));
}

}  // namespace server
