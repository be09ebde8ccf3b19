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
    const bool isWonMeanwhile = goal < counter.shown;
    if (isInit || counter.shown == 0 || isWonMeanwhile) counter.shown = reported;
    counter.rise = (goal - counter.shown) / interval_;
}

void SlotsRoomJackpotValues::tick(double dt) {
    for (Counter& counter : counters_) counter.shown += counter.rise * dt;
}

std::optional<Chips> SlotsRoomJackpotValues::shown(int level) const {
    const auto isHere = [level](const JackpotWinner& winner) { return winner.jackpotLevel == level; };
    if (winner_ && isHere(*winner_)) return winner_->jackpotWin;
    const auto next = std::ranges::find_if(waiting_, isHere);
    if (next != waiting_.end()) return next->jackpotWin;
    const double value = counters_.at(static_cast<std::size_t>(level - 1)).shown;
    return value == 0 ? std::nullopt : std::optional(static_cast<Chips>(std::floor(value)));
}

void SlotsRoomJackpotValues::addWinner(const JackpotWinner& winner, bool isFirst) {
    auto& added = *waiting_.insert(isFirst ? waiting_.begin() : waiting_.end(), winner);
    added.jackpotLevel = std::clamp(winner.jackpotLevel, 1, static_cast<int>(counters_.size()));
}

bool SlotsRoomJackpotValues::checkJackpotWinner() {
    if (waiting_.empty()) return false;
    winner_ = waiting_.front();
    waiting_.pop_front();
    return true;
}

}  // namespace slots
