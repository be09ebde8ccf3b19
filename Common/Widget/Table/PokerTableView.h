#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Where a seat stands at the table: its cards, chips and gifts lie towards the other side.
enum class PokerTableSide { left = -1, middle = 0, right = 1 };

// Who sits where at a card table. The player's own seat is always the first place, and all others follow
// round the table; a spectator sees the table as it was when he last sat.
class PokerTableView {
  public:
    // Own seat first.
    explicit PokerTableView(std::vector<Point> positions) : allPositions_(std::move(positions)) {}

    void setPlayerIds(std::vector<int> playerIds);
    // Players count from 1 to the number of seats.
    void addPlayer(int playerId, bool isMyself);
    void removePlayer(int playerId);
    void sortPlayerSeats(std::optional<int> myselfId);
    void clearAllPlayerPositions() { playerPositions_.clear(); }

    // Nothing for a spectator, and for players that the table has no seat for.
    std::optional<Point> getPlayerPosition(int playerId) const;
    // A seat by its place, counted from 1: the player's own is the first.
    std::optional<Point> getAllPositionTable(int index) const;
    std::optional<int> getNextPlayer(int playerId) const;
    const std::map<int, Point>& getPlayerPositionTable() const { return playerPositions_; }

  private:
    int seats() const { return static_cast<int>(allPositions_.size()); }
    Point positionSeenFrom(int middleId, int playerId) const;

    std::vector<Point> allPositions_;
    std::map<int, Point> playerPositions_;
    std::vector<int> playerIds_;  // ascending
    std::optional<int> myselfId_;
    int middleId_ = 1;  // sits at the first place
};

}  // namespace slots
