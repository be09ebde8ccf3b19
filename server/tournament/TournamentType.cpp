#include "server/tournament/TournamentType.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "server/machine/MachineRules.h"

namespace server {

std::vector<double> RaceType::shareList() const {
    std::vector<double> list;
    std::istringstream stream(shares);
    for (std::string part; std::getline(stream, part, ',');) list.push_back(std::stod(part));
    return list;
}

std::vector<Chips> RaceType::prizes(Chips entryCost) const {
    std::vector<Chips> prizes(race::PLAYERS, 0);
    double pool = static_cast<double>(entryCost) * race::PLAYERS * (1 - race::FEE);
    auto list = shareList();
    for (std::size_t i = 0; i < list.size(); ++i) {
        bool fromTheEnd = kind == FirstAndLast && i >= (list.size() + 1) / 2;
        std::size_t rank = fromTheEnd ? prizes.size() - list.size() + i : i;
        prizes[rank] = std::llround(pool * list[i]);
    }
    return prizes;
}

namespace race {

const std::vector<RaceType>& types() {
    static const std::vector<RaceType> list = {
        {1, "Mega", RaceType::TopRanks, 5000, "0.5,0.3,0.2", {1000, 2000, 4000, 8000}},
        {2, "Executive", RaceType::TopRanks, 20000, "0.5,0.3,0.2", {1000, 2000, 4000, 8000}},
        {3, "Hi-Lo", RaceType::FirstAndLast, 10000, "0.5,0.3,0.1,0.1", {1000, 2000, 4000, 8000}},
        {4, "Sit & Go", RaceType::TimeLimit, 5000, "1", {1000, 2000, 4000, 8000}},
    };
    return list;
}

const RaceType* findType(std::int64_t id) {
    auto found =
        std::find_if(types().begin(), types().end(), [&](const RaceType& type) { return type.id == id; });
    return found == types().end() ? nullptr : &*found;
}

std::vector<const Machine*> machines(const std::vector<Machine>& catalogue) {
    std::vector<const Machine*> list;
    for (const Machine& machine : catalogue)
        if (machine.playable && machine.status >= 1 && !machine.isTournamentRoom()) list.push_back(&machine);
    return list;
}

Stake stake(const Machine& machine) {
    Stake stake;
    stake.lines = machine.lineCounts.back();
    const Chips credits = machine.rules->credits(machine, stake.lines);
    stake.bet = std::max<Chips>(1, STAKE / credits);
    stake.total = stake.bet * credits;
    return stake;
}

Round roundAt(double now, int type, int machine) {
    return {std::fmod(now + type * 70 + machine * 40, OPEN + PAUSE)};
}

}  // namespace race
}  // namespace server
