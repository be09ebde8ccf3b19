#include "Common/Widget/Table/PokerTableView.h"

#include <algorithm>

#include "Common/GameLog.h"

namespace slots {

void PokerTableView::setPlayerIds(std::vector<int> playerIds) {
    playerIds_ = std::move(playerIds);
    std::sort(playerIds_.begin(), playerIds_.end());
}

void PokerTableView::addPlayer(int playerId, bool isMyself) {
    if (playerId > seats()) {
        printGameErrorLog("[error!], [桌子], [玩家的playerId大于桌子的席位数]");
        return;
    }
    playerIds_.insert(std::upper_bound(playerIds_.begin(), playerIds_.end(), playerId), playerId);
    sortPlayerSeats(isMyself ? playerId : myselfId_);
}

void PokerTableView::removePlayer(int playerId) {
    const auto found = std::find(playerIds_.begin(), playerIds_.end(), playerId);
    if (found != playerIds_.end()) playerIds_.erase(found);
}

void PokerTableView::sortPlayerSeats(std::optional<int> myselfId) {
    myselfId_ = myselfId;
    if (myselfId) {
        printGameLog("[桌子], [自己, PlayerId : {}], 已经坐下了", *myselfId);
        middleId_ = std::max(1, *myselfId);
    } else {
        printGameLog("[桌子], [自己], 是旁观者");
    }
    playerPositions_.clear();
    for (int id = 1; id <= seats(); ++id) {
        const Point place = positionSeenFrom(middleId_, id);
        playerPositions_[id] = place;
        printGameLog("[桌子], [玩家, PlayerId : {}], 坐在 ( x: {} y: {} )", id, place.x, place.y);
    }
}

std::optional<Point> PokerTableView::getPlayerPosition(int playerId) const {
    if (!myselfId_ || playerId < 1 || playerId > seats()) return {};
    return positionSeenFrom(std::max(1, *myselfId_), playerId);
}

std::optional<Point> PokerTableView::getAllPositionTable(int index) const {
    if (index < 1 || index > seats()) return {};
    return nth(allPositions_, index);
}

std::optional<int> PokerTableView::getNextPlayer(int playerId) const {
    const auto found = std::find(playerIds_.begin(), playerIds_.end(), playerId);
    if (found == playerIds_.end()) return {};
    return found + 1 == playerIds_.end() ? playerIds_.front() : *(found + 1);
}

Point PokerTableView::positionSeenFrom(int middleId, int playerId) const {
    const int steps = (playerId - middleId) % seats();
    return allPositions_[static_cast<std::size_t>(steps < 0 ? steps + seats() : steps)];
}

}  // namespace slots
