#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsUserHabit.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

Ref<host::ServiceClient> slotsClient() {
    return host::GameServiceClientManager::sharedInstance().serviceClientForName(SlotsAppName);
}

// Replaces symbols that the machine does not have, as the list of its type may contain more.
void replaceUnknownSymbols(std::vector<int>& symbols, const SlotsMachineConfig& machine) {
    for (int& id : symbols)
        if (id != SLOTS_MAGIC_ITEM && !machine.checkElement(id)) id = machine.getRandomElement(-1);
}

}  // namespace

void SlotsBaseStateManager::init() {
    subscriptions_.push_back(app().notificationCenter.on<SlotsSpinResultMessage>(
        [this](const SlotsSpinResultMessage& message) { spinWebCompleted(message.para); }));
    subscriptions_.push_back(app().notificationCenter.on<SlotsMiniBonusEnterSucceededMessage>(
        [this](const SlotsMiniBonusEnterSucceededMessage& game) { setBonusGame(game); }));
}

// ---- room ------------------------------------------------------------------------------------------------

void SlotsBaseStateManager::setSlotsMachineConfig(const std::string& machineName,
                                                  std::shared_ptr<const SlotsMachineConfig> config) {
    roomName_ = machineName;
    if (const SlotsMachineInfo* info = gameData().getMachineInfoByName(machineName))
        machineType_ = info->machineType;
    if (!config) {
        const auto file = std::make_shared<SlotsMachineConfig>(machineName);
        file->readConfig();
        config = file;
    }
    machineConfig = std::move(config);
    lineResults = SlotsLineResults(getMaxLineCount());
}

void SlotsBaseStateManager::enterSlotsRoom() {
    const auto client = slotsClient();
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    if (!client || !client->getIsLogin() || !info) return;  // the scene tries again after the log-in
    slotsCommand.enterSlotsRoom(info->machineId);
}

void SlotsBaseStateManager::exitSlotsRoom() {
    printAppStateFunctionCallLog("- SlotsBaseStateManager:exitSlotsRoom");
    const auto client = slotsClient();
    if (!client) return;
    auto& session = host::SessionManager::sharedManager();
    const std::string& joined = session.getSlotsGameRoomName();
    client->exitRoom(joined.empty() ? roomName_ : joined);
    session.setSlotsGameRoomName("");
    endVisit();
}

void SlotsBaseStateManager::endVisit() {
    // Restores the symbols from before the free spins first, so that these are saved.
    if (freeSpins_ && freeSpins_->stage >= FreeSpins::Stage::Running) resumeSpinResult();
    saveUserHabit();
    host::SoundManager::sharedInstance().stopAllMusicEffect();
    resources().unloadMusicEffect(roomName_);
    freeSpins_.reset();
    roomName_.clear();
}

// ---- spin and result -------------------------------------------------------------------------------------

void SlotsBaseStateManager::startSpin() {
    const int multiple = highRollerMultiple();
    slotsCommand.spinOnce({.bet = betSelection.bet() * multiple,
                           .line = spinLines(),
                           .multiple = multiple,
                           .test = std::exchange(forcedOutcome, {})});
}

void SlotsBaseStateManager::clearResult() {
    result_ = {};
    win_ = 0;
    lineResults.setResult(result_);
}

void SlotsBaseStateManager::spinWebCompleted(const SpinResult& result) {
    result_ = result;
    win_ = result.winBonus;
    spinResult = result.elementResultList;
    if (hasNewFreeSpins() && !freeSpins_) freeSpins_.emplace().initialWin = result.scatterWin;
    applyFeature(result.featureMode, result.featureStrips.value_or(std::vector<int>()));
    checkFreespinInResult(result.freeSpinNumber);
    lineResults.setResult(result);
    if (const auto view = gameView.lock()) view->receiveResult();
    randomizeDisplayOffsets();
}

void SlotsBaseStateManager::endBonusGame(Chips win, bool isPaidWithFreeSpins) {
    addWin(win);
    if (isPaidWithFreeSpins && freeSpins_) freeSpins_->initialWin += win;
}

// ---- symbols on the reels --------------------------------------------------------------------------------

void SlotsBaseStateManager::randomizeDisplayOffsets() {
    if (!hasStrips()) return;
    displayOffsets_.clear();
    for (const auto& strip : stickyElementList) {
        const int length = std::max(static_cast<int>(strip.size()), 1);
        displayOffsets_.push_back(Engine::get().random().whole(1, length));
    }
}

int SlotsBaseStateManager::getSpinResult(int column, int row) const {
    const std::size_t index = cellIndex(column, row);
    if (column >= 1 && row >= 1 && index < spinResult.size()) return spinResult[index];
    return machineConfig->getRandomElement(row);
}

const std::vector<int>* SlotsBaseStateManager::displayStrip(int column, std::optional<int>) const {
    const auto place = static_cast<std::size_t>(column - 1);
    return place < stickyElementList.size() ? &stickyElementList[place] : nullptr;
}

int SlotsBaseStateManager::getSpinResultFromStrip(int column, int row, bool withResult,
                                                  std::optional<int> featureMode) const {
    if (withResult && row <= rowCount()) return getSpinResult(column, row);
    const std::vector<int>* strip = displayStrip(column, featureMode);
    if (!strip) return getSpinResult(column, row);
    const auto place = static_cast<std::size_t>(column - 1);
    if (strip->empty() || place >= displayOffsets_.size()) return 0;
    const int entry = displayOffsets_[place] + row - 1;
    return (*strip)[static_cast<std::size_t>(entry) % strip->size()];
}

std::vector<int> SlotsBaseStateManager::getDefaultSpinResult() const {
    const SlotsMachineType* type = SlotsMachineType::find(machineType_);
    const bool hasSaved = !tournament && !SlotsUserHabit::isFirstVisit(roomName_);
    if (!type || (type->showsInitialSymbolsOnce && hasSaved)) return {};
    std::vector<int> symbols = type->initialSymbols;
    // Fills the remaining cells of larger grids with an unknown id, which becomes a random symbol in the next
    // line.
    symbols.resize(cellCount(), machineConfig->spinItemCount);
    replaceUnknownSymbols(symbols, *machineConfig);
    return symbols;
}

void SlotsBaseStateManager::setSpinResult(std::vector<int> result, std::size_t showElementCount) {
    if (result.size() != showElementCount) result.assign(showElementCount, 0);
    spinResult = std::move(result);
}

int SlotsBaseStateManager::getItemZOrder(int itemNum) const {
    const auto& orders = machineConfig->spineItemZOrder;
    const auto found = std::ranges::find(orders, itemNum, &ItemZOrder::num);
    return found == orders.end() ? 0 : found->zOrder;
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsBaseStateManager::checkFreespinInResult(int newFreeSpins) {
    if (newFreeSpins > 0) freeSpins_->left += newFreeSpins;
}

bool SlotsBaseStateManager::openSeries() {
    if (!freeSpins_ || freeSpins_->stage != FreeSpins::Stage::Won) return false;
    freeSpins_->stage = FreeSpins::Stage::Opened;
    if (!tournament) slotsCommand.EnterFeatureGame();
    return true;
}

void SlotsBaseStateManager::beginSeries() {
    freeSpins_->symbolsBefore = spinResult;
    freeSpins_->stage = FreeSpins::Stage::Running;
}

void SlotsBaseStateManager::chooseFreeSpins(int count, int choice) {
    if (!freeSpins_) return;
    freeSpins_->left = count;
    freeSpins_->choice = choice;
}

void SlotsBaseStateManager::cancelChoice() {
    openSeries();
    if (freeSpins_ && freeSpins_->stage == FreeSpins::Stage::Opened) freeSpins_.reset();
}

bool SlotsBaseStateManager::freeSpin() {
    if (freeSpinCount() <= 0) return false;
    --freeSpins_->left;
    ++freeSpins_->played;
    return true;
}

void SlotsBaseStateManager::refundFreeSpin() {
    ++freeSpins_->left;
    --freeSpins_->played;
}

// Treats pending free spins and bonus games like the result of a spin.
void SlotsBaseStateManager::restoreFreeSpinCount(const RoomState& info) {
    result_.freeSpinNumber = info.featureNum;
    result_.bonusType = info.bonusNum;
    if (!freeSpins_ && info.featureNum + info.featurePlayed > 0) freeSpins_.emplace();
    if (freeSpins_) {
        freeSpins_->left = info.featureNum;
        freeSpins_->played = info.featurePlayed;
        freeSpins_->initialWin = info.scatterWin;
        freeSpins_->retriggerCount = 0;
    }
    restoreFeature(info.featureMode, info.featureStrips);
}

// Ends the free-spin series. Free spins that are left become a new series.
void SlotsBaseStateManager::resumeSpinResult() {
    if (!freeSpins_) return;
    const int more = freeSpins_->left;
    spinResult = std::move(freeSpins_->symbolsBefore);
    freeSpins_.reset();
    if (more > 0) freeSpins_.emplace().left = more;
}

// ---- bet and lines ---------------------------------------------------------------------------------------

int SlotsBaseStateManager::highRollerMultiple() const {
    return isHighRoller_ && !tournament ? std::max(edition().checkHighRoller(), 1) : 1;
}

Chips SlotsBaseStateManager::getTotalBet() const {
    return edition().getTotalBet(*this);
}

int SlotsBaseStateManager::getMaxLineCount() const {
    return machineConfig->spinMaxLine;
}

// ---- pay lines -------------------------------------------------------------------------------------------

int SlotsBaseStateManager::getLinePoints(int line, int column) const {
    const auto& lines = machineConfig->betLineConfig;
    if (line < 1 || line > machineConfig->spinMaxLine || line > static_cast<int>(lines.size())) return 0;
    const auto& rows = nth(lines, line).pos;
    if (column < 1 || column > columnCount() || column > static_cast<int>(rows.size())) return 0;
    return nth(rows, column) + 1;
}

// ---- saved settings --------------------------------------------------------------------------------------

void SlotsBaseStateManager::saveUserHabit() const {
    if (roomName_.empty() || tournament) return;
    SlotsUserHabit{.bet = edition().betToSave().value_or(betSelection.baseBet()),
                   .lines = betSelection.lines(),
                   .symbols = getUserResult(),
                   .isHighRoller = isHighRoller_}
        .save(roomName_);
}

void SlotsBaseStateManager::restoreUserHabit() {
    if (roomName_.empty()) return;
    SlotsUserHabit habits;
    habits.lines = machineConfig->spinMaxLine;  // on the first visit
    if (tournament) {
        betSelection.setFixed(tournament->tournamentMachineBet, machineConfig->spinMaxLine);
    } else {
        habits.load(roomName_);
        restoreBetSelection(habits);
        isHighRoller_ = habits.isHighRoller;
        edition().restoreUserHabit(*this, habits.bet);
    }
    restoreUserTable(habits.symbols);
}

void SlotsBaseStateManager::restoreBetSelection(const SlotsUserHabit& habits) {
    std::vector<int> lines = machineConfig->betLineList;
    std::erase_if(lines, [maxLines = getMaxLineCount()](int count) { return count > maxLines; });
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    betSelection.setOptions(info ? info->betOption : std::vector<Chips>(), std::move(lines));
    // Limits the saved bet, as the server refuses bets above the machine's highest one, and the catalogue may
    // have changed since the last visit.
    const Chips highest = info && !info->allBets.empty() ? info->allBets.back() : habits.bet;
    betSelection.choose(std::min(habits.bet, highest), static_cast<int>(habits.lines));
    betSelection.setRatio(gameData().getSlotsLevelBetRatio());
}

void SlotsBaseStateManager::restoreUserTable(const std::vector<int>& symbols) {
    if (const auto* type = SlotsMachineType::find(machineType_); type && !type->stripsForShow.empty()) {
        stickyElementList = type->stripsForShow;
        for (auto& strip : stickyElementList) replaceUnknownSymbols(strip, *machineConfig);
        displayOffsets_.clear();
        for (int column = 1; column <= columnCount(); ++column) {
            displayOffsets_.push_back(Engine::get().random().whole(1, 100));
        }
    }
    setSpinResult(symbols.size() == cellCount() ? symbols : getDefaultSpinResult(), cellCount());
}

// ---- tournaments -----------------------------------------------------------------------------------------

void SlotsBaseStateManager::enterSlotsTournament(int level) {
    if (level < 1 || level > 3) return;
    tournament->tournamentCredits = tournament->tournamentBaseCredits;
    slotsCommand.playRace("race" + std::to_string(level), tournament->tournamentRoomName);
}

void SlotsBaseStateManager::restartSlotsTournament() {
    if (tournament) enterSlotsTournament(static_cast<int>(tournament->raceId));
}

void SlotsBaseStateManager::enterNewSlotsTournament() {
    const SlotsMachineInfo* info = gameData().getMachineInfoByName(roomName_);
    if (!info) return;
    slotsCommand.playRaceNew(tournament->raceId, info->machineId, tournament->tournamentRoomName);
}

}  // namespace slots
