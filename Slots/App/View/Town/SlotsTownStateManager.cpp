#include "Slots/App/View/Town/SlotsTownStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsTownStateManager>(
    {.id = 12,
     .view = "SlotsTownGameView",
     .initialSymbols = {12, 4, 10, 5, 6, 8, 11, 7, 3, 0, 2, 1, 7, 9, 2}});

constexpr int ROW_COUNT = 3;
constexpr int MIDDLE_ROW = 1;

int ways(int reels) {
    int count = 1;
    for (int reel = 0; reel < reels; ++reel) count *= ROW_COUNT;
    return count;
}

}  // namespace

void SlotsTownStateManager::init() {
    SlotsBaseStateManager::init();
    initPayTable();
}

// Lists the ways so that the first 3^k of them are those of k played reels: first the ways of one reel, then
// for each further reel its outer rows combined with every way of the reels before it.
void SlotsTownStateManager::initPayTable() {
    for (int row = 0; row < ROW_COUNT; ++row)
        winLinesTable_.push_back({row, MIDDLE_ROW, MIDDLE_ROW, MIDDLE_ROW, MIDDLE_ROW});
    for (int reel = 1; reel < REEL_COUNT; ++reel) {
        for (int number = 0; number < ways(reel); ++number) {
            Way way{};
            way.fill(MIDDLE_ROW);
            int rest = number;
            for (int earlier = reel - 1; earlier >= 0; --earlier, rest /= ROW_COUNT) {
                way[static_cast<std::size_t>(earlier)] = rest % ROW_COUNT;
            }
            for (const int outer : {0, 2}) {
                way[static_cast<std::size_t>(reel)] = outer;
                winLinesTable_.push_back(way);
            }
        }
    }
}

void SlotsTownStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    const bool isComplete = strips.size() >= 2;
    redPacket = isComplete ? strips[0] : 0;
    freeSpinMult = isComplete ? strips[1] : 0;
}

// Counts a pending series. The player's choice determines its number of free spins.
void SlotsTownStateManager::checkFreespinInResult(int newFreeSpins) {
    if (newFreeSpins > 0) ++freeSpins_->retriggerCount;
}

// Restores the dish chosen for the running free spins. Only the server knows how many further series are
// pending.
void SlotsTownStateManager::restoreFeature(int mode, const std::vector<int>& strips) {
    if (!freeSpins_ || strips.size() < 2) return;
    freeSpins_->choice = mode;
    freeSpins_->retriggerCount = strips[0];
    resumedBonusSpins_ = strips[1];
}

int SlotsTownStateManager::freeSpinsForDish(int dish) const {
    const int extra = isBonusBetActive ? machineConfig->bonusBetSpins : resumedBonusSpins_;
    return machineConfig->freeSpinChoices.at(static_cast<std::size_t>(dish - 1)).spins + extra;
}

void SlotsTownStateManager::startFeatureGame(int dish) {
    chooseFreeSpins(freeSpinsForDish(dish), dish);
    freeSpins_->retriggerCount = std::max(retriggerCount() - 1, 0);
}

void SlotsTownStateManager::resumeSpinResult() {
    SlotsBaseStateManager::resumeSpinResult();
    resumedBonusSpins_ = 0;
}

int SlotsTownStateManager::creditsPerSpin() const {
    const auto& credits = machineConfig->betCreditList;
    const auto reels = static_cast<std::size_t>(betSelection.lines());
    if (reels < 1 || reels > credits.size()) return 1;
    return credits[reels - 1] * (isBonusBetActive ? machineConfig->betCreditMult : 1);
}

int SlotsTownStateManager::getMaxLineCount() const {
    return ways(SlotsBaseStateManager::getMaxLineCount());
}

int SlotsTownStateManager::getLineCount() const {
    return ways(betSelection.lines());
}

int SlotsTownStateManager::getLinePoints(int line, int column) const {
    const bool isWay = line >= 1 && line <= static_cast<int>(winLinesTable_.size());
    if (!isWay || column < 1 || column > columnCount() || column > REEL_COUNT) return 0;
    return nth(nth(winLinesTable_, line), column) + 1;
}

SlotsTownStateManager& townState() {
    return stateAs<SlotsTownStateManager>();
}

}  // namespace slots
