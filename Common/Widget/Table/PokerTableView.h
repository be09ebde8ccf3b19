#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Side of the table on which a seat is. The seat's cards and chips are placed towards the opposite side.
enum class PokerTableSide { left = -1, middle = 0, right = 1 };

// Positions of the players at a card table. The player's own seat is always the first position, and the
// others follow around the table. For spectators, the positions stay as they were when they last had a seat.
class PokerTableView {
  public:
    // The first position is the player's own seat.
    explicit PokerTableView(std::vector<Point> positions) : allPositions_(std::move(positions)) {}

    void setPlayerIds(std::vector<int> playerIds);
    // Player ids are 1 to the number of seats.
    void addPlayer(int playerId, bool isMyself);
    void removePlayer(int playerId);
    void sortPlayerSeats(std::optional<int> myselfId);
    void clearAllPlayerPositions() { playerPositions_.clear(); }

    // Returns nothing while the player is a spectator, and for ids without a seat.
    std::optional<Point> getPlayerPosition(int playerId) const;
    // Returns a position by its index. Index 1 is the player's own seat.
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
    int middleId_ = 1;  // player at the first position
};

}  // namespace slots
