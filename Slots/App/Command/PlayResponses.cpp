/*
 * Checks server responses about play and passes them on as messages. The spin and level-up
 * handlers read their required fields before they write to the tournament or the session, so a
 * rejected response leaves no half of its values behind. The configuration of the open machine
 * decides which lines and symbols are valid; without one, the checks accept more. Shared data is
 * written before the message goes out, so receivers can read the new values.
 */
#include <algorithm>

#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/service/ResponseHandler.h"
#include "host/session/SessionManager.h"

namespace slots::responses {

namespace {

// Null while no machine is open. The callers take that as unknown limits and not as an error.
const SlotsMachineConfig* machineConfig() {
    return app().stateManager ? app().stateManager->getMachineConfig().get() : nullptr;
}

// Converts a line number of the server, which counts from 0. Returns -1 for none and for unknown lines.
int lineFromWire(int line) {
    const auto* machine = machineConfig();
    const std::size_t lines = machine ? machine->betLineConfig.size() : 0;
    // With 20 lines, 0 becomes 1 and 19 becomes 20, while 20 gives -1. If the number of lines is
    // unknown, any line from 0 up is accepted.
    const bool isKnown = line >= 0 && (lines == 0 || static_cast<std::size_t>(line) < lines);
    return isKnown ? line + 1 : -1;
}

std::vector<LineWin> readLineWins(const Fields& fields) {
    std::vector<LineWin> wins;
    for (const Fields& line : fields.tables("lr")) {
        const LineWin win{lineFromWire(line.integer("l").value_or(-1)), line.integer("n").value_or(0),
                          line.chips("v").value_or(0)};
        // An entry without a line number is read as -1 and dropped here, as are unknown lines and
        // entries whose "n" is not positive. A win amount of 0 does not drop an entry.
        if (win.lineNum > 0 && win.winNum > 0) wins.push_back(win);
    }
    return wins;
}

bool isSymbol(int id) {
    // Accepted on every machine, before the range check and without asking the machine's own
    // symbols.
    if (id == SLOTS_MAGIC_ITEM) return true;
    const auto* machine = machineConfig();
    // Without a machine or a symbol count there is nothing to compare with, so any id from 0 up
    // passes.
    return id >= 0 && (!machine || machine->spinItemCount == 0 || machine->checkElement(id));
}

// Throws if the result does not fit the machine, as the reels would show wrong symbols.
void requireValidResult(const std::vector<int>& result) {
    const auto* machine = machineConfig();
    const std::size_t expected = app().stateManager ? app().stateManager->resultSize() : 0;
    // An expected size of 0 means that it is unknown; then the result only must not be empty.
    const bool hasSize = expected == 0 ? !result.empty() : result.size() == expected;
    // Results of machines that show real reel strips contain one strip offset per reel.
    const bool hasOffsetPerReel = machine &&
                                  result.size() == static_cast<std::size_t>(machine->tableColumnCount) &&
                                  machine->tableRowCount > 1;
    // Offsets are positions on a strip, so comparing them with symbol ids would reject good
    // results. With 5 reels and 3 rows, 5 values are read as offsets and 15 as symbols. With a
    // single row, 5 values are symbols, because the sizes would be the same.
    const auto isStripOffset = [](int place) { return place >= 0; };
    const bool areValuesValid =
        hasOffsetPerReel ? std::ranges::all_of(result, isStripOffset) : std::ranges::all_of(result, isSymbol);
    if (!hasSize || !areValuesValid) throw host::InvalidResponse("result does not fit the machine");
}

void readTournamentFields(const Fields& fields, SpinResult& result) {
    result.playerChips = fields.requireChips("cp");
    result.levelJackpotScore = fields.chips("lw");
    // Other levels are dropped without rejecting the spin: 0, 2, 5 leaves only 2.
    for (const int level : fields.integers("lj"))
        if (level >= 1 && level <= 4) result.levelJackpot.push_back(level);
}

SpinResult readSpin(const Fields& fields) {
    SpinResult result;
    result.elementResultList = fields.integers("r");
    fields.require("r");
    fields.require("lr");

    const std::vector<int> bonus = fields.integers("b");
    if (bonus.size() != 2) throw host::InvalidResponse("\"b\" needs two values");
    result.bonusType = bonus[0];
    result.bonusLine = lineFromWire(bonus[1]);
    result.winBonus = fields.requireChips("w");
    result.freeSpinNumber = fields.requireInteger("f");
    const int jackpotLine = fields.requireInteger("j");
    // A line of 4 becomes 5, and any negative number becomes -1 for no jackpot.
    result.jackpotLine = jackpotLine >= 0 ? jackpotLine + 1 : -1;
    result.scatterWin = fields.requireChips("sw");
    result.isBigWin = fields.flag("ib");
    result.isMegaWin = fields.flag("im");
    // Stored without a default, so that a mode which was not sent can be told from mode 0.
    result.featureMode = fields.integer("fm");
    if (fields.has("fsl")) result.featureStrips = fields.integers("fsl");
    result.isVideoBonus = fields.integer("vb").value_or(0) == 1;
    result.featureBonus = fields.integers("tl");
    result.awardList = readLineWins(fields);
    return result;
}

}  // namespace

void handleSpinResultMessage(const Fields& fields) {
    CurrentTournament* const tournament = currentTournament();
    SpinResult result = readSpin(fields);
    // A tournament spin must carry the player's chips. Only other spins can carry the personal
    // jackpot, whose percentage is limited to 100: 130 gives 100, and an absent one stays unset.
    if (tournament) {
        readTournamentFields(fields, result);
    } else if (const auto percent = fields.number("jp")) {
        result.userJackpotPercent = std::min(*percent, 100.0);
    }
    // Must stay ahead of the lines below, so that a result which does not fit changes no credits
    // and reaches no reels.
    requireValidResult(result.elementResultList);

    // The chips are present here, because readTournamentFields() has filled them for the same
    // tournament.
    if (tournament) tournament->tournamentCredits = *result.playerChips;
    post(SlotsSpinResultMessage{result});
    if (!tournament) post(SlotsTotalExpChangedMessage{});
}

void handleJoinRoomInfoMessage(const Fields& fields) {
    RoomState state;
    state.bonusNum = fields.integer("b").value_or(0);
    // Negative counts are raised to 0, so receivers need not handle them.
    state.featureNum = std::max(0, fields.integer("f").value_or(0));
    state.featurePlayed = std::max(0, fields.integer("fp").value_or(0));
    state.featureMode = fields.integer("fm").value_or(0);
    state.jackpotPercent = fields.number("jp").value_or(0);
    state.jackpotType = fields.integer("jt").value_or(0);
    state.scatterWin = fields.chips("sw").value_or(0);
    state.featureStrips = fields.integers("fsl");
    // An absent time is stored as 0 and so replaces an earlier one.
    host::SessionManager::sharedManager().setSlotsDoubleExpTimestamp(fields.number("ve").value_or(0));
    post(SlotsRoomMessage{state});
}

void handleUnlockMessage(const Fields& fields) {
    const MachineUnlock result{fields.requireChips("i"), fields.flag("a"), fields.flag("r"),
                               fields.flag("g")};
    // The message is posted even for a machine that is not in the list; only the stored state is
    // skipped.
    if (SlotsMachineInfo* machine = gameData().getMachineInfoById(result.machineId)) {
        machine->isUnlock = true;
        machine->unlockedByLevelUp = !result.isUnlockByGems;
    }
    post(SlotsMachineUnlockMessage{result});
}

void handleJackpotMessage(const Fields& fields) {
    std::optional<Chips> value = fields.chips("j");
    // An absent amount is not equal to 0, so it stays absent and does not turn into 10000.
    if (value == 0) value = 10000;  // never announces a jackpot of 0
    post(SlotsSomeoneWinJackpotMessage{fields.chips("u").value_or(0), fields.text("n"), fields.text("rn"),
                                       fields.text("c"), value});
}

void handleBigwinMessage(const Fields& fields) {
    // Without a user id nothing is announced.
    if (const auto user = fields.chips("u")) post(SlotsSomeoneWinBigwinMessage{*user, fields.flag("im")});
}

void handleSelectFreespinTypeMessage(const Fields&) {
    post(SlotsSelectFreespinTypeMessage{});
}

void handleSlotsLevelupMessage(const Fields& fields) {
    // The four required values are read before the first setter runs, so that the session never
    // holds only some of them.
    const Chips chips = fields.requireChips("b");
    const Chips gems = fields.requireChips("c");
    const Chips nextHourlyBonus = fields.requireChips("nb");
    const int betMultiplier = fields.requireInteger("sb");

    auto& session = host::SessionManager::sharedManager();
    session.setLevelUpChips(chips);
    session.setLevelUpGems(gems);
    // If the current bonus is absent, the next one serves for both: "nb" of 500 alone sets the two
    // to 500. The bet multiplier below works the same way with "cb" and "sb".
    session.setHourlyBonus(fields.chips("hb").value_or(nextHourlyBonus));
    session.setNextHourlyBonus(nextHourlyBonus);
    session.setSlotsCurBetMultiplier(fields.integer("cb").value_or(betMultiplier));
    session.setSlotsBetMultiplier(betMultiplier);
    post(SlotsPlayerLevelupMessage{});
}

void handleSlotsGetOnlineUsersMessage(const Fields& fields) {
    // The count comes from the server and is not taken from the length of the list, so the two may
    // differ.
    GetSlotsOnlineUsersListMessage message{fields.integer("c").value_or(0), {}};
    for (const Fields& user : fields.tables("l"))
        message.onlineUserList.push_back({user.chips("u").value_or(0), user.text("n"), user.text("i")});
    post(message);
}

void handleLeaveFreeGameMessage(const Fields& fields) {
    post(LeaveFreeGameMessage{fields.chips("w").value_or(0)});
}

}  // namespace slots::responses
