/*
 * Defines the tournament types and works out prizes, bets and entry times from them. The results
 * depend on nothing but the arguments and constants, so no tournament has to be open to ask for
 * them.
 */
#include "server/tournament/TournamentType.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "server/machine/MachineRules.h"

namespace server {

std::vector<double> TournamentType::prizeShareList() const {
    std::vector<double> list;
    std::istringstream stream(prizeShares);
    for (std::string part; std::getline(stream, part, ',');) list.push_back(std::stod(part));
    return list;
}

// A fee of 5000 gives a pool of 5000 * 10 * 0.9 = 45000, and shares of 0.5, 0.3 and 0.2 pay 22500,
// 13500 and 9000.
std::vector<Chips> TournamentType::prizes(Chips entryCost) const {
    std::vector<Chips> prizes(tournament::PLAYERS, 0);
    double pool = static_cast<double>(entryCost) * tournament::PLAYERS * (1 - tournament::FEE_SHARE);
    auto list = prizeShareList();
    for (std::size_t i = 0; i < list.size(); ++i) {
        // The second half of the shares goes to the last ranks. With four shares and ten players,
        // shares 2 and 3 land at indexes 8 and 9, which are ranks 9 and 10.
        bool fromTheEnd = kind == FirstAndLast && i >= (list.size() + 1) / 2;
        std::size_t rank = fromTheEnd ? prizes.size() - list.size() + i : i;
        prizes[rank] = std::llround(pool * list[i]);
    }
    return prizes;
}

namespace tournament {

const std::vector<TournamentType>& types() {
    static const std::vector<TournamentType> list = {
        {1, "Mega", TournamentType::TopRanks, 5000, "0.5,0.3,0.2", {1000, 2000, 4000, 8000}},
        {2, "Executive", TournamentType::TopRanks, 20000, "0.5,0.3,0.2", {1000, 2000, 4000, 8000}},
        {3, "Hi-Lo", TournamentType::FirstAndLast, 10000, "0.5,0.3,0.1,0.1", {1000, 2000, 4000, 8000}},
        {4, "Sit & Go", TournamentType::TimeLimit, 5000, "1", {1000, 2000, 4000, 8000}},
    };
    return list;
}

const TournamentType* findType(std::int64_t id) {
    auto found = std::find_if(types().begin(), types().end(),
                              [&](const TournamentType& type) { return type.id == id; });
    return found == types().end() ? nullptr : &*found;
}

// The pointers refer to `catalogue`, which must outlive the list.
std::vector<const Machine*> machines(const std::vector<Machine>& catalogue) {
    std::vector<const Machine*> list;
    for (const Machine& machine : catalogue)
        if (machine.isPlayable && machine.status >= 1 && !machine.isTournamentRoom())
            list.push_back(&machine);
    return list;
}

Bet betOf(const Machine& machine) {
    Bet bet;
    bet.lines = machine.lineCounts.back();
    const Chips credits = machine.rules->credits(machine, bet.lines);
    // Integer division rounds down: 30 credits per spin give a line bet of 33 and a total of 990.
    // The minimum of 1 covers machines with more than 1000 credits.
    bet.lineBet = std::max<Chips>(1, TARGET_TOTAL_BET / credits);
    bet.total = bet.lineBet * credits;
    return bet;
}

// For type 1 and machine 3 at 1000, 1190 modulo 75 is 65, so entry is closed for 10 more seconds.
EntryWindow entryWindowAt(double now, int type, int machine) {
    return {std::fmod(now + type * 70 + machine * 40, ENTRY_OPEN_SECONDS + ENTRY_CLOSED_SECONDS)};
}

}  // namespace tournament
}  // namespace server
