
/*
 * Turns server responses about bonus games, unlocked machines and jackpots into messages. Most
 * handlers only copy fields and use 0 for many of the absent ones. The handlers for machine
 * unlocks and jackpots first store the data in the shared game data, so that receivers of their
 * messages find it updated. A prize outside the list throws before its message is posted.
 */
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsResponses.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "host/service/ResponseHandler.h"

namespace slots::responses {

namespace {

// Marks a machine of the "getuserlevel" response as unlocked, and saves its pending free spins and its
// personal prize.
void storeUnlockedMachine(const Fields& fields) {
    // An unknown machine is skipped, and the other entries of the list are still handled.
    SlotsMachineInfo* machine = gameData().getMachineInfoById(fields.chips("mi").value_or(0));
    if (!machine) return;
    machine->isUnlock = true;
    KeyValueStore& store = Engine::get().store();
    // The saved values are kept per machine name: a machine called "Abc" uses
    // "SlotsAbcUserFreeSpin". Renaming a machine would lose them.
    const std::string key = "Slots" + machine->machineName;
    // An absent count leaves the saved one as it is, while a count of 0 overwrites it.
    if (const auto freeSpins = fields.integer("fn")) store.set(key + "UserFreeSpin", *freeSpins);
    // The percentage is saved only together with a type, and a type without a percentage is saved
    // with 0. Without a type both earlier values stay.
    if (const auto type = fields.integer("jt")) {
        store.set(key + "UserJackpotType", *type);
        store.set(key + "UserJackpotPercent", fields.number("jp").value_or(0));
    }
}

void storeMachineUnlocks(const Fields& fields) {
    // The list is replaced as a whole, so activities that the server no longer names disappear.
    gameData().slotsActivityMachineList.clear();
    for (const Fields& activity : fields.tables("al"))
        gameData().slotsActivityMachineList.push_back({activity.chips("i").value_or(0),
                                                       activity.integer("t").value_or(0),
                                                       activity.chips("e").value_or(0)});
    // Locks all machines before those in the list are unlocked. The server also lists locked machines with
    // pending games, which close again when these have been played.
    if (fields.has("ml"))
        for (SlotsMachineInfo& machine : gameData().machineList) machine.isUnlock = false;
    for (const Fields& machine : fields.tables("ml")) storeUnlockedMachine(machine);
}

void storeJackpots(const Fields& fields) {
    SlotsGameDataManager& data = gameData();
    // Ignores an invalid interval, as the jackpot counters divide by it.
    if (const auto interval = fields.number("f"); interval && *interval > 0) data.jackpotInterval = *interval;
    // An absent speed keeps the last known one. This must be read before the loop, which uses it
    // as the default for single jackpots.
    data.jackpotSpeed = fields.number("a").value_or(data.jackpotSpeed);
    data.slotsMachineJackpotList.clear();
    for (const Fields& machine : fields.tables("l")) {
        SlotsMachineJackpot jackpot{machine.chips("mi").value_or(0), readNumbers(machine.text("j"), "#"),
                                    readNumbers(machine.text("a"), "#")};
        // Gives every value exactly one speed: missing ones get the default and surplus ones are
        // cut off. With three values, the single speed 5 and a default of 2, the speeds become 5,
        // 2, 2.
        jackpot.speeds.resize(jackpot.values.size(), data.jackpotSpeed);
        data.slotsMachineJackpotList.push_back(std::move(jackpot));
    }
}

}  // namespace

void handleEnterBonusGameSuccessMessage(const Fields& fields) {
    post(SlotsMiniBonusEnterSucceededMessage{fields.integer("t").value_or(0), fields.chipsList("ic"),
                                             fields.integers("mc"), fields.chips("s").value_or(0),
                                             fields.integer("n").value_or(0)});
}

void handleSelectBonusMessage(const Fields& fields) {
    SlotsMiniBonusSelectBonusMessage message;
    if (fields.has("l")) {
        message.scoreList = fields.chipsList("l");
        // The server counts prizes from 0, the message from 1. In a list of three, 0 to 2 become 1
        // to 3, while -1 and 3 become 0 and 4 and are rejected below.
        message.scoreWinIndex = fields.requireInteger("r") + 1;
        if (message.scoreWinIndex < 1 || message.scoreWinIndex > static_cast<int>(message.scoreList.size()))
            throw host::InvalidResponse("prize " + std::to_string(message.scoreWinIndex) +
                                        " is not in the list of prizes");
    }
    // Read with or without a list of prizes; each text holds one list of numbers.
    for (const std::string& entry : fields.texts("sr")) message.wheelList.push_back(readIntegers(entry));
    post(message);
}

void handleLeaveBonusGameMessage(const Fields& fields) {
    post(SlotsMiniBonusLeaveGameMessage{fields.chips("b").value_or(0), fields.flag("fs")});
}

void handleGuessPokerEnterMessage(const Fields& fields) {
    post(MiniGuessPokerPlayingMessage{fields.integers("cl"), fields.chips("ic")});
}

void handleGuessPokerBetGameMessage(const Fields& fields) {
    const int card = fields.requireInteger("c");
    const Chips win = fields.requireChips("w");
    // Whether the player has won is derived from the amount, so a win of 0 counts as lost.
    post(MiniGuessPokerBetMessage{card, win, win > 0, fields.chips("ic")});
}

void handleClaimUserJackpotMessage(const Fields& fields) {
    post(ClaimUserJackpotMessage{fields.chips("b").value_or(0), fields.integer("jt").value_or(0)});
}

void handleGetUserLevelMessage(const Fields& fields) {
    // A response that is not a table changes no machine, but the message is still posted, so that
    // receivers hear of the response either way.
    if (fields.isTable()) storeMachineUnlocks(fields);
    post(GetUserLevel{});
}

void handleJackpotList(const Fields& fields) {
    if (fields.isTable()) storeJackpots(fields);
    post(SlotsJackpotList{});
}

}  // namespace slots::responses
