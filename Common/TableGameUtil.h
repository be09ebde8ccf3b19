#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

// Helpers of the host's table games, which share the common layer with the slots.
namespace slots::TableGameUtil {

struct Card {
    int suit = 0;  // 0 back, 1 diamonds, 2 clubs, 3 hearts, 4 spades
    int rank = 2;  // 1 ace to 13 king
    bool operator==(const Card&) const = default;
};

// Cards are numbered 0 to 51, suit by suit of each rank.
std::optional<Card> GetCard(int index);
std::string GetCardByChinese(const Card& card);

// Part of a chip picture's name: "5k", "1.5k", "250".
std::string getChipsImageByValue(Chips value);
// Sends a chip flying from one point to another, both in the parent's coordinates.
void flyChips(Node& parent, Point startPos, Point endPos);

// Inside or on the edge of a convex polygon.
bool InsidePolygon(const std::vector<Point>& points, Point position);

// Offers a seated player to stand up, and a spectator with enough chips a seat.
void onSitdown(Chips minCarryChips);
void standUp();
void onShop();

struct HeadIcon {
    std::string url;
    bool isSocialAvatar = false;
};
// Asks the social network's avatar service for the large picture; other addresses stay as they are.
HeadIcon handleHeadIcon(const std::string& iconUrl);

}  // namespace slots::TableGameUtil
