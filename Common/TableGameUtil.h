#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

// Functions for table games, such as poker and roulette. This build has no table games; the double-up game
// and the developer menu use some of these functions.
namespace slots::TableGameUtil {

struct Card {
    int suit = 0;  // 0: back, 1: diamonds, 2: clubs, 3: hearts, 4: spades
    int rank = 2;  // 1 (ace) to 13 (king)
    bool operator==(const Card&) const = default;
};

// Returns the card for an index from 0 to 51, or nothing. The four suits of a rank have consecutive indices.
std::optional<Card> GetCard(int index);
std::string GetCardByChinese(const Card& card);

// Returns a short form of a chip's value: "5k", "1.5k", "250".
std::string getChipsImageByValue(Chips value);
// Shows a chip that flies from one point to another, both in the parent's coordinates.
void flyChips(Node& parent, Point startPos, Point endPos);

// Whether the position is inside or on the edge of a convex polygon.
bool InsidePolygon(const std::vector<Point>& points, Point position);

// Asks a seated player to confirm standing up. Seats a spectator who has enough chips, and offers more chips
// to one who has too few.
void onSitdown(Chips minCarryChips);
void standUp();
void onShop();

struct HeadIcon {
    std::string url;
    bool isSocialAvatar = false;
};
// Returns the address of the large picture if the icon comes from the avatar service of the social network.
// Other addresses stay unchanged.
HeadIcon handleHeadIcon(const std::string& iconUrl);

}  // namespace slots::TableGameUtil
