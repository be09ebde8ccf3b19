#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"

// Room, spin and result. Stakes, lines and habits are in SlotsBaseStateManagerStakes.cpp.

namespace slots {
namespace {

Ref<host::ServiceClient> slotsClient() {
    return host::GameServiceClientManager::sharedInstance().serviceClientForName(SlotsAppName);
}

}  // namespace

void SlotsBaseStateManager::init() {
    subscriptions_.push_back(app().notificationCenter.on<SlotsSpinResultMessage>(
        [this](const SlotsSpinResultMessage& message) { spinWebCompleted(message.para); }));
}

// ---- room ------------------------------------------------------------------------------------------------

void SlotsBaseStateManager::setMachineInfo(const SlotsMachineInfo& machineInfo) {
    machineType = machineInfo.machineType;
    roomName = machineInfo.machineName;
    betMin = machineInfo.betOption.empty() ? 1 : machineInfo.betOption.front();
}

void SlotsBaseStateManager::setSlotsMachineConfig() {
    auto config = std::make_shared<SlotsMachineConfig>(roomName, machineType);
    config->readConfig();
    machineConfig = config;
    lineMax = getMaxLineCount();
    spinLineResult.assign(static_cast<std::size_t>(lineMax), {});
}

void SlotsBaseStateManager::enterSlotsRoom(const std::string& name) {
    roomName = name;
    const auto client = slotsClient();
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(name);
    if (!client || !client->getIsLogin() || !machine) return;  // the scene asks again after the log-in
    slotsCommand.enterSlotsRoom(machine->machineId);
    isInRoom = true;
}

void SlotsBaseStateManager::exitSlotsRoom() {
    const auto client = slotsClient();
    if (!client) return;
    if (!spinResultCopy.empty()) resumeSpinResult();  // left during free spins: keep the symbols from before
    saveUserHabit();
    if (tournamentRoomName.empty()) {
        client->exitRoom(roomName);
    } else {
        client->exitRoom(tournamentRoomName);
        tournamentRoomName.clear();
        host::SessionManager::sharedManager().setSlotsGameRoomName("");
    }
    host::SoundManager::sharedInstance().stopAllMusicEffect();
    resources().unloadMachineImageResource(roomName);
    resources().unloadMusicEffect(roomName);
    resources().unloadLocalizeRes();

    freeSpinCount = 0;
    freeSpinRatio = 1;
    roomName.clear();
    isInRoom = false;
    machineType = 1;
}

// ---- spin and result -------------------------------------------------------------------------------------

void SlotsBaseStateManager::startSpin(int multiple, const std::vector<int>& testCode) {
    multiple = std::max(multiple, 1);
    slotsCommand.spinOnce(
        {.bet = bet * multiple * betRatio, .line = spinLines(), .multiple = multiple, .test = testCode});
}

void SlotsBaseStateManager::spinWebCompleted(const SpinResult& result) {
    spinResult = result.elementResultList;
    win = result.winBonus;
    checkFreespinInResult(result.freeSpinNumber);
    videoBonusWin = result.isVideoBonus;
    resetLines(result.awardList);
    isBigWin = result.isBigWin;
    isMegaWin = result.isMegaWin;
    markJackpotLine(result.jackpotLine);
    levelJackpot = result.levelJackpot;
    levelJackpotScore = result.levelJackpotScore;
    scatterWin = result.scatterWin;
    if (const auto view = gameView.lock()) view->receiveResult();
    drawDisplayOffsets();
}

void SlotsBaseStateManager::resetLines(const std::vector<LineWin>& awards) {
    std::ranges::fill(spinLineResult, SpinLine());
    isFiveKind = false;
    for (const LineWin& award : awards) {
        if (award.lineNum < 1 || award.lineNum > static_cast<int>(spinLineResult.size())) continue;
        spinLineResult[static_cast<std::size_t>(award.lineNum - 1)] = {award.winNum, true, award.ratio};
        if (award.winNum == 5) isFiveKind = true;
    }
}

void SlotsBaseStateManager::markJackpotLine(int jackpotLine) {
    isJackpot = jackpotLine > 0;
    if (isJackpot && jackpotLine <= static_cast<int>(spinLineResult.size())) {
        spinLineResult[static_cast<std::size_t>(jackpotLine - 1)].isWin = true;
    }
}

void SlotsBaseStateManager::drawDisplayOffsets() {
    if (!machineConfig || static_cast<int>(stickyElementList.size()) < columnCount()) return;
    stickyElementCurrentNums.clear();
    for (int column = 1; column <= columnCount(); ++column) {
        const auto& strip = stickyElementList[static_cast<std::size_t>(column - 1)];
        const int length = std::max(static_cast<int>(strip.size()), 1);
        stickyElementCurrentNums.push_back(Engine::get().random().whole(1, length));
    }
}

int SlotsBaseStateManager::getSpinResult(int column, int row) const {
    const std::size_t index = cellIndex(column, row);
    if (column >= 1 && row >= 1 && index < spinResult.size()) return spinResult[index];
    return machineConfig ? machineConfig->getRandomElement(row) : 0;
}

const std::vector<int>* SlotsBaseStateManager::displayStrip(int column, std::optional<int>) const {
    const auto place = static_cast<std::size_t>(column - 1);
    return place < stickyElementList.size() ? &stickyElementList[place] : nullptr;
}

int SlotsBaseStateManager::getSpinResultFromStrip(int column, int row, bool withResult,
                                                  std::optional<int> wantedFeature) const {
    if (withResult && row <= rowCount()) return getSpinResult(column, row);
    const std::vector<int>* strip = displayStrip(column, wantedFeature);
    if (!strip) return getSpinResult(column, row);
    const auto place = static_cast<std::size_t>(column - 1);
    if (strip->empty() || place >= stickyElementCurrentNums.size()) return 0;
    const int entry = stickyElementCurrentNums[place] + row - 1;
    return (*strip)[static_cast<std::size_t>(entry) % strip->size()];
}

std::vector<int> SlotsBaseStateManager::getDefaultSpinResult() const {
    return std::vector<int>(cellCount(), 0);
}

void SlotsBaseStateManager::setSpinResult(std::vector<int> result, std::size_t showElementCount) {
    if (result.size() != showElementCount) result.assign(showElementCount, 0);
    spinResult = std::move(result);
}

void SlotsBaseStateManager::resumeSpinResult() {
    spinResult = std::move(spinResultCopy);
    spinResultCopy.clear();
}

int SlotsBaseStateManager::getItemZOrder(int itemNum) const {
    if (!machineConfig) return 0;
    const auto& orders = machineConfig->spineItemZOrder;
    const auto found = std::ranges::find(orders, itemNum, &ItemZOrder::num);
    return found == orders.end() ? 0 : found->zOrder;
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsBaseStateManager::checkFreespinInResult(int newFreeSpins) {
    freeSpinType = newFreeSpins;
    freeSpinCount += std::max(newFreeSpins, 0);
}

bool SlotsBaseStateManager::freeSpin() {
    if (freeSpinCount <= 0) return false;
    --freeSpinCount;
    return true;
}

void SlotsBaseStateManager::restoreFreeSpinCount(const RoomState& info) {
    freeSpinType = info.featureNum;
    freeSpinCount = info.featureNum;
    featureMode = info.featureMode;
    scatterWinForShow = info.scatterWin;
    bonusType = info.bonusNum;
}

}  // namespace slots
