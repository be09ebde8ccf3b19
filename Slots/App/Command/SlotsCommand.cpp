/*
 * Translates actions of the game into named server commands with short parameter keys. Each public
 * method builds its parameters and hands them to send(), which looks up the connection by
 * SlotsAppName and passes the request to the host. The methods return nothing, so a caller learns
 * nothing about the outcome from the call itself. Unset optional values are mostly left out of the
 * request.
 */
#include "Slots/App/Command/SlotsCommand.h"

#include "Slots/App/SlotsConfig.h"
#include "engine/base/Json.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"

namespace slots {

namespace {

using Parameters = host::CommandParameters;

// These helpers fix the type under which a value is sent. Ids of machines and races go out as INT,
// those of the race history as LONG, so choosing another helper changes the request even if the
// number is the same.
auto intParameter(std::int64_t value) {
    return host::CommandParameter::create(host::CommandParameter_INT, value);
}
auto longParameter(std::int64_t value) {
    return host::CommandParameter::create(host::CommandParameter_LONG, value);
}
auto doubleParameter(double value) {
    return host::CommandParameter::create(host::CommandParameter_DOUBLE, value);
}
auto stringParameter(const std::string& value) {
    return host::CommandParameter::create(host::CommandParameter_STRING, value);
}
auto boolParameter(bool value) {
    return host::CommandParameter::create(host::CommandParameter_BOOL, value);
}

void send(const std::string& command, const Parameters& parameters = {}) {
    // Looks up the connection for each request, because a screen may have registered it only now.
    const auto client = host::GameServiceClientManager::sharedInstance().serviceClientForName(SlotsAppName);
    host::ScriptCommand::requestCommand(client, command, parameters);
}

}  // namespace

void SlotsCommand::enterSlotsRoom(Id machineId) const {
    send("playslots", {{"mi", intParameter(machineId)}});
}

void SlotsCommand::spinOnce(const SpinRequest& spin) const {
    Parameters parameters{{"b", intParameter(spin.bet)}, {"l", intParameter(spin.line)}};
    // The test is whether a value is set and not whether it differs from 0, so a multiple of 0 is
    // sent too. A spin with none of the optional values sends only "b" and "l".
    if (spin.multiple) parameters.emplace("hm", intParameter(*spin.multiple));
    if (spin.clientType) parameters.emplace("ct", intParameter(*spin.clientType));
    // Test values take precedence: "eb" is left out whenever "test" is sent, so a request never
    // holds both.
    if (spin.revise && spin.test.empty()) parameters.emplace("eb", intParameter(*spin.revise));
    if (!spin.test.empty())
        parameters.emplace("test",
                           host::CommandParameter::create(host::CommandParameter_INTARRAY, spin.test));
    send("spin", parameters);
}

void SlotsCommand::UnlockMachine(Id machineServiceId, std::optional<int> clientType) const {
    Parameters parameters{{"i", intParameter(machineServiceId)}};
    if (clientType) parameters.emplace("ct", intParameter(*clientType));
    send("unlock", parameters);
}

void SlotsCommand::selectFreespinType(int type) const {
    send("betfreegame", {{"b", intParameter(type)}});
}

void SlotsCommand::setVampireFeature(Cell cell, int columnCount) const {
    // Cells count from 1, the server counts from 0 along the rows. With 5 columns, row 2 and
    // column 3 give 2 + 1 * 5 = 7. The column count must be that of the machine, or the index
    // names a different cell.
    send("setwild", {{"i", intParameter(cell.col - 1 + (cell.row - 1) * columnCount)}});
}

void SlotsCommand::requestOnlineUserList(int playerCount) const {
    send("getonlineusers", {{"c", intParameter(playerCount)}});
}

void SlotsCommand::playRace(const std::string& levelName, const std::string& roomName) const {
    Parameters parameters{{"l", stringParameter(levelName)}};
    // An empty name means that no room was chosen; the key is then omitted instead of being sent
    // with an empty text.
    if (!roomName.empty()) parameters.emplace("n", stringParameter(roomName));
    send("playrace", parameters);
}

void SlotsCommand::getRaceLevel() const {
    send("getracelevels", {{"t", intParameter(1)}});
}

void SlotsCommand::getRaceLevelMachineList(Id typeId) const {
    send("getracemachines", {{"i", intParameter(typeId)}});
}

void SlotsCommand::getRaceLevelMachineDetail(Id typeId, Id machineId) const {
    send("getraceinfo", {{"i", intParameter(typeId)}, {"mi", intParameter(machineId)}});
}

// Names the race by the ids of its type and machine, where playRace() uses the name of a level.
// The room name is optional in both.
void SlotsCommand::playRaceNew(Id typeId, Id machineId, const std::string& roomName) const {
    Parameters parameters{{"i", intParameter(typeId)}, {"mi", intParameter(machineId)}};
    if (!roomName.empty()) parameters.emplace("n", stringParameter(roomName));
    send("playtournament", parameters);
}

void SlotsCommand::getRaceHistory(Id lastId) const {
    send("getracehistory", {{"f", longParameter(lastId)}});
}

void SlotsCommand::getRaceHistoryDetail(Id historyId) const {
    send("getracedetail", {{"i", longParameter(historyId)}});
}

void SlotsCommand::getMJackpot(double type) const {
    // Sent as a double, although the types in the other commands are whole numbers.
    send("claimjackpot", {{"m", doubleParameter(type)}});
}

void SlotsCommand::checkCanNewGame(Id machineId, Id raceId) const {
    send("checknew", {{"mi", intParameter(machineId)}, {"i", intParameter(raceId)}});
}

// The request carries no parameters, so it does not say which machine is meant. The same holds for
// the other commands without parameters.
void SlotsCommand::EnterFeatureGame() const {
    send("playfreegame");
}

void SlotsCommand::LeaveFeatureGame() const {
    send("leavefreegame");
}

// The commands of this game end in "gamea" and those of the bonus game in "gameb". Both use "play"
// to enter, "bet" to choose and "leave" to end, so they are easy to mix up.
void SlotsCommand::EnterGuessPoker(Chips chips) const {
    send("playgamea", {{"c", intParameter(chips)}});
}

void SlotsCommand::SelectGuessPoker(int pokerType, bool isInsurance) const {
    send("betgamea", {{"t", intParameter(pokerType)}, {"is", boolParameter(isInsurance)}});
}

void SlotsCommand::LeaveGuessPoker() const {
    send("leavegamea");
}

void SlotsCommand::enterBonusGame(bool isNew) const {
    send("playgameb", {{"in", boolParameter(isNew)}});
}

void SlotsCommand::selectBonus() const {
    send("betgameb");
}

void SlotsCommand::leaveBonusGame() const {
    send("leavegameb");
}

// Only an unset type loses its value; a type of 0 is sent as the number 0.
void SlotsCommand::claimUserJackpot(std::optional<int> type) const {
    // Sends the key "t" without a value if there is no type.
    send("claimuserjackpot", {{"t", type ? intParameter(*type) : nullptr}});
}

void SlotsCommand::getMachineJackpotList() const {
    send("getjackpotvalues");
}

}  // namespace slots
