#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "server/Protocol.h"
#include "server/machine/MachineJson.h"

namespace server {

inline constexpr int MAX_RUN = 5;
inline constexpr int BONUS_GAME_KINDS = 5;
inline constexpr int PICK_PRIZE_COUNT = 6;

// The bonus games, by their numbers in "bonusGames" of a machine file. For each but the first its block
// "Room" names a page, in "bonus.types" under the same number.
namespace BonusKind {
enum Id : int { pick, wheel, eggs, flowers, pages };
}

class MachineRules;
class PersonalPrize;
class ThemeWorlds;

// One machine as catalogue and machine file describe it. Columns, rows, lines and cells count
// from 0; a cell is column + row x columns.
struct Machine {
    // catalogue
    int id = 0;
    std::string name;
    int type = 1;
    int status = 0;
    int unlockLevel = 0;
    std::int64_t unlockSpend = 0;
    std::vector<int> themeUnlockLevels;  // by edition channel, 1 first; empty = in no world
    int vipLevel = 0;                    // tier that opens it in the VIP world, 0 = not there
    std::shared_ptr<const ThemeWorlds> themeWorlds;
    std::vector<Chips> betOptions;
    int multipleUnlockLevel = -1;
    int multipleValue = -1;
    std::vector<Chips> jackpotMinBets;
    std::vector<Chips> jackpotStarts;  // one for each room jackpot

    // machine file
    bool isPlayable = false;  // has a sound machine file, and rules
    std::shared_ptr<const MachineRules> rules;
    int columns = 0;
    int rows = 0;
    int symbolCount = 0;
    int wild = -1;  // -1 = there is none; the same for the two below
    int bonus = -1;
    int scatter = -1;
    std::vector<std::vector<int>> lines;  // row of each column
    std::vector<int> lineCounts;          // that the player may choose
    std::vector<std::vector<int>> strips;
    std::vector<std::array<int, MAX_RUN + 1>> pays;  // [symbol][run length], times the bet per line
    int freeSpins = 0;
    int scatterPay = 0;                          // times the total stake
    int minBonusSymbols = 0;                     // how many open a bonus game
    std::vector<int> bonusGames;                 // kinds, of which chance takes one
    std::vector<int> pickPrizes;                 // six, of the pick game; empty = the usual ones
    std::vector<int> pickChances;                // of each of them, in 100; empty = all alike
    std::vector<int> chickenPrizes;              // of the egg game: for one chicken, two, three
    std::shared_ptr<const PersonalPrize> prize;  // null = nothing grows here

    // The tournaments' own room has no number, and is entered through a tournament only.
    bool isTournamentRoom() const { return id == 0; }
};

// Reads Slots/<name>/<name>.json into `machine` and holds it against the rules of its type. Returns ""
// or what is wrong with the file.
std::string readMachineFile(const std::string& path, Machine& machine);

// The keys of a sound machine file that neither the server reads nor the game, which `readByGame` stands for.
std::vector<std::string> unreadKeys(const std::string& path, const Machine& machine,
                                    const std::function<void(const MachineJson&)>& readByGame);

}  // namespace server
