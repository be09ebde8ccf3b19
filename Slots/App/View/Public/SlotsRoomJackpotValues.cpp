#include "Slots/App/View/Public/SlotsRoomJackpotValues.h"

#include <algorithm>
#include <cmath>

namespace slots {

SlotsRoomJackpotValues::SlotsRoomJackpotValues(double interval, const std::vector<double>& speeds)
    : interval_(interval) {
    for (const double speed : speeds) counters_.push_back({speed});
}

void SlotsRoomJackpotValues::setJackpotValue(int level, Chips value, bool isInit) {
    Counter& counter = counters_.at(static_cast<std::size_t>(level - 1));
    const auto reported = static_cast<double>(value);
    const double goal = reported + counter.speed;
    const bool wasReset = goal < counter.shown;
    if (isInit || counter.shown == 0 || wasReset) counter.shown = reported;
    counter.risePerSecond = (goal - counter.shown) / interval_;
}

void SlotsRoomJackpotValues::tick(double dt) {
    for (Counter& counter : counters_) counter.shown += counter.risePerSecond * dt;
}

std::optional<Chips> SlotsRoomJackpotValues::shownValue(int level) const {
    const auto isOfLevel = [level](const JackpotWinner& winner) { return winner.jackpotLevel == level; };
    if (winner_ && isOfLevel(*winner_)) return winner_->jackpotWin;
    const auto next = std::ranges::find_if(pendingWinners_, isOfLevel);
    if (next != pendingWinners_.end()) return next->jackpotWin;
    const double value = counters_.at(static_cast<std::size_t>(level - 1)).shown;
    return value == 0 ? std::nullopt : std::optional(static_cast<Chips>(std::floor(value)));
}

void SlotsRoomJackpotValues::addWinner(const JackpotWinner& winner, bool isFirst) {
    auto& added = *pendingWinners_.insert(isFirst ? pendingWinners_.begin() : pendingWinners_.end(), winner);
    added.jackpotLevel = std::clamp(winner.jackpotLevel, 1, static_cast<int>(counters_.size()));
}

bool SlotsRoomJackpotValues::checkJackpotWinner() {
    if (pendingWinners_.empty()) return false;
    winner_ = pendingWinners_.front();
    pendingWinners_.pop_front();
    return true;
}

}  // namespace slots
