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

// Numbers of the bonus games in "bonusGames" of a machine file. The "Room" block of the file names their
// pages under "bonus.types" with the same numbers; the first game has a default page.
namespace BonusKind {
enum Id : int { pick, wheel, eggs, flowers, pages };
}

class MachineRules;
class PersonalPrize;
class ThemeWorlds;

// A machine as described by the catalogue and its machine file. Columns, rows, lines and cells count from 0;
// cell = column + row x columns.
struct Machine {
    // ---- from the catalogue ----
    int id = 0;
    std::string name;
    int type = 1;
    int status = 0;
    int unlockLevel = 0;
    std::int64_t unlockSpend = 0;
    std::vector<int> themeUnlockLevels;  // by edition channel, 1 first; empty = in no world
    int vipLevel = 0;                    // tier that unlocks it in the VIP world, 0 = not there
    std::shared_ptr<const ThemeWorlds> themeWorlds;
    std::vector<Chips> betOptions;
    int multipleUnlockLevel = -1;
    int multipleValue = -1;
    std::vector<Chips> jackpotMinBets;
    std::vector<Chips> jackpotStarts;  // one per room jackpot

    // ---- from the machine file ----
    bool isPlayable = false;  // has rules and a valid machine file
    std::shared_ptr<const MachineRules> rules;
    int columns = 0;
    int rows = 0;
    int symbolCount = 0;
    int wild = -1;  // -1 = none, also for bonus and scatter
    int bonus = -1;
    int scatter = -1;
    std::vector<std::vector<int>> lines;  // row in each column
    std::vector<int> lineCounts;          // offered to the player
    std::vector<std::vector<int>> strips;
    std::vector<std::array<int, MAX_RUN + 1>> pays;  // [symbol][run length], usually times the line bet
    int freeSpins = 0;
    int scatterPay = 0;                          // times the total bet
    int minBonusSymbols = 0;                     // number of bonus symbols needed for a bonus game
    std::vector<int> bonusGames;                 // kinds of bonus games, of which one is drawn at random
    std::vector<int> pickPrizes;                 // six prizes of the pick game; empty = default
    std::vector<int> pickChances;                // of each pick prize in percent; empty = equal
    std::vector<int> chickenPrizes;              // prizes of the egg game for one, two and three chickens
    std::shared_ptr<const PersonalPrize> prize;  // null = none

    // Whether this is the tournaments' own room. It has no id, and only tournaments lead to it.
    bool isTournamentRoom() const { return id == 0; }
};

// Reads Slots/<name>/<name>.json into `machine` and checks it against the rules of its type. Returns "" or
// the error.
std::string readMachineFile(const std::string& path, Machine& machine);

// Returns the keys of a valid machine file that neither the server nor the game reads. `readByGame` reads the
// file like the game.
std::vector<std::string> unreadKeys(const std::string& path, const Machine& machine,
                                    const std::function<void(const MachineJson&)>& readByGame);

}  // namespace server
