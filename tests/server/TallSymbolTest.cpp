// Machines with symbols two cells tall: covered cells, and mixed groups that turn wild.
#include <gtest/gtest.h>

#include "tests/server/Client.h"

namespace server {
namespace {

constexpr int VAMPIRE = 55, PRINCE = 60;

// One grid to request and what the server must answer to it. Cells count row by row from 0, with
// five to a row.
struct Case {
    const char* what;
    int machine;
    int freeSpins;
    std::size_t wins;  // on the first five lines
    std::vector<int> grid;
    // The covered cell is five further on: a tall symbol in cell 0 covers cell 5. From the last
    // row, cells 10 to 14, there is none to cover.
    std::vector<int> covered;  // cells that the lower halves of tall symbols cover
    // Reels count from 0. A group turns wild as a whole: 12, 12, 13 side by side on reels 1 to 3
    // gives all three, though the first two are equal.
    std::vector<int> wildReels;
};

// Symbols 12 and 13 are tall, 9 is the wild, 11 the scatter. Grids are row by row.
const Case CASES[] = {
    {"a tall symbol wins in both cells",
     VAMPIRE,
     0,
     3,
     {12, 12, 12, 5, 6, 0, 1, 2, 7, 8, 3, 4, 10, 5, 6},
     {5, 6, 7},
     {}},
    {"a tall symbol in the last row covers no cell",
     VAMPIRE,
     0,
     0,
     {0, 1, 2, 5, 6, 0, 1, 2, 7, 8, 12, 4, 13, 5, 6},
     {},
     {}},
    {"three scatters", VAMPIRE, 8, 0, {11, 1, 2, 5, 6, 0, 11, 3, 7, 8, 5, 4, 11, 5, 6}, {}, {}},
    {"one of three scatters covered",
     VAMPIRE,
     0,
     0,
     {13, 1, 2, 5, 6, 11, 11, 3, 7, 8, 5, 4, 11, 5, 6},
     {5},
     {}},
    {"vampires do not marry", VAMPIRE, 0, 0, {0, 12, 13, 5, 6, 2, 0, 0, 7, 8, 5, 4, 10, 5, 6}, {6, 7}, {}},
    {"two different symbols marry",
     PRINCE,
     0,
     2,
     {0, 12, 13, 5, 6, 2, 0, 0, 7, 8, 5, 4, 10, 5, 6},
     {6, 7},
     {1, 2}},
    {"three marry", PRINCE, 0, 2, {0, 12, 12, 13, 6, 2, 0, 0, 0, 8, 5, 4, 10, 5, 6}, {6, 7, 8}, {1, 2, 3}},
    {"equal symbols do not marry",
     PRINCE,
     0,
     0,
     {0, 12, 12, 5, 6, 2, 0, 0, 7, 8, 5, 4, 10, 5, 6},
     {6, 7},
     {}},
    {"different rows", PRINCE, 0, 0, {0, 12, 1, 5, 6, 2, 0, 13, 7, 8, 5, 4, 10, 5, 6}, {6, 12}, {}},
    {"in the last row", PRINCE, 0, 0, {0, 1, 2, 5, 6, 2, 3, 0, 4, 8, 5, 4, 12, 13, 6}, {}, {}},
    {"two weddings",
     PRINCE,
     0,
     3,
     {12, 13, 1, 5, 6, 2, 3, 5, 12, 13, 5, 4, 10, 5, 6},
     {5, 6, 13, 14},
     {0, 1, 3, 4}},
};

// The server sends numbers as text; std::stoi throws if an entry is not a number.
std::vector<int> numbers(const Json& list) {
    std::vector<int> values;
    for (const Json& text : list) values.push_back(std::stoi(text.get<std::string>()));
    return values;
}

TEST(TallSymbols, CoverCellsAndTurnWildInMixedGroups) {
    for (const Case& each : CASES) {
        SCOPED_TRACE(each.what);
        // A new client for each case, so that free spins won in one do not carry over to the next.
        Client client = Client::atMachine(each.machine);
        std::vector<std::string> wanted;
        for (const int symbol : each.grid) wanted.push_back(std::to_string(symbol));
        // Five lines are played, the ones that the expected number of wins refers to.
        const Json spin = fieldsOf(client.request("spin", {{"b", 10}, {"l", 5}, {"test", wanted}}), "spin");
        std::vector<int> shown = each.grid;
        // The answer shows 100 in a covered cell, whatever symbol the grid asked for there.
        for (const int cell : each.covered) shown[static_cast<std::size_t>(cell)] = 100;
        EXPECT_EQ(numbers(spin["r"]), shown);
        // The field is absent when no reel turns wild, which counts as an empty list.
        EXPECT_EQ(spin.contains("fsl") ? numbers(spin["fsl"]) : std::vector<int>(), each.wildReels);
        EXPECT_EQ(number(spin, "f"), each.freeSpins);
        EXPECT_EQ(spin["lr"].size(), each.wins);
    }
}

}  // namespace
}  // namespace server
