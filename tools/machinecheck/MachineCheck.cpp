// Checks every machine file and measures what the machines give back.
//
//     machinecheck                               all machines; fails when one is out of measure
//     machinecheck --tune ROOM [HITS [RETURN [SPINS]]]
//                                                writes strips into the machine file with which HITS spins of
//                                                100 win, RETURN of 100 chips come back, and one spin in
//                                                SPINS brings free ones; takes minutes

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <fstream>
#include <functional>
#include <future>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include "StripTuner.h"
#include "server/machine/Catalogue.h"
#include "server/machine/MachineRules.h"

namespace {

constexpr std::uint64_t SEED = 7;

const char* const HEAD =
    "{:<14} {:>4} {:>5} {:>9} {:>8} {:>7} {:>7} {:>7} {:>6} {:>8} {:>6} {:>9} {:>9}  {}\n";
const char* const ROW =
    "{:<14} {:>4} {:>5} {:>9} {:>7.2f}% {:>6.1f}% {:>6.1f}% {:>6.1f}% {:>5.1f}% {:>7.1f}% {:>5.1f}% {:>9.0f} "
    "{:>9.0f}  {}\n";

void printHead() {
    fmt::print(fmt::runtime(HEAD), "room", "type", "grid", "stake", "return", "lines", "free", "bonus",
               "prize", "jackpot", "hits", "series 1:", "bonus 1:", "");
}

// All that makes a difference to what comes back: jackpots do between low and high stakes.
std::vector<server::StakeOnOffer> stakesToMeasure(const server::Machine& machine) {
    const int fewest = machine.lineCounts.front(), all = machine.lineCounts.back();
    std::vector<server::StakeOnOffer> stakes{server::leastStake(machine, all)};
    if (!machine.jackpotStarts.empty()) stakes = server::outermostStakes(machine);
    if (fewest < all) stakes.push_back(server::leastStake(machine, fewest));
    if (const int bonusBet = all + 1; machine.rules->credits(machine, bonusBet) > 0)
        stakes.push_back(server::leastStake(machine, bonusBet));
    if (auto stake = server::leastStakeForPrize(machine)) stakes.push_back(*stake);
    return stakes;
}

struct Measured {
    server::Chips stake;
    server::MachineReturn result;
    std::string fault;
};

Measured measure(const server::Machine& machine, const server::StakeOnOffer& offer) {
    const auto result = server::measureSurely(machine, offer, SEED);
    std::string fault = server::checkReturn(result);
    if (fault.empty() && offer.stake.lines == machine.lineCounts.back()) fault = server::checkPlay(result);
    return {offer.stake.total, result, fault};
}

using Measures = std::vector<std::pair<const server::Machine*, std::future<Measured>>>;

void measureAtAllStakes(const server::Machine& machine, Measures& measures) {
    for (const auto& offer : stakesToMeasure(machine))
        measures.emplace_back(&machine, std::async(std::launch::async, measure, std::cref(machine), offer));
}

void print(const server::Machine& machine, const Measured& measured) {
    const auto& result = measured.result;
    fmt::print(fmt::runtime(ROW), machine.name, machine.type,
               fmt::format("{}x{}", machine.columns, machine.rows), measured.stake, 100 * result.total(),
               100 * result.lines, 100 * result.freeSpins, 100 * result.bonusGames, 100 * result.prizes,
               100 * result.jackpots, 100 * result.hits, result.spinsPerSeries, result.spinsPerBonus,
               measured.fault);
}

// True when all are in measure.
bool print(Measures& measures) {
    printHead();
    bool sound = true;
    for (auto& [machine, future] : measures) {
        const Measured measured = future.get();
        print(*machine, measured);
        sound = sound && measured.fault.empty();
    }
    return sound;
}

// True when all give back what they should.
bool checkAll(const server::Catalogue& catalogue) {
    Measures measures;
    int announced = 0;
    for (const server::Machine& machine : catalogue.machines()) {
        if (machine.playable)
            measureAtAllStakes(machine, measures);
        else
            announced += machine.status < 1;
    }
    const bool sound = print(measures);
    for (const std::string& fault : catalogue.faults()) fmt::print("FAULT  {}\n", fault);
    fmt::print("{} more rooms are announced, without a machine file\n", announced);
    return sound && catalogue.faults().empty();
}

// Only the strips change: the rest of the file stays as somebody has laid it out.
void writeStrips(const server::Machine& machine) {
    const std::string path = fmt::format("{}/Slots/{}/{}.json", ASSETS_ROOT, machine.name, machine.name);
    std::ifstream file(path);
    std::string text((std::istreambuf_iterator<char>(file)), {});
    const std::string key = "\"tableStrip\": [", end = "\n  ]";
    const auto found = text.find(key);
    if (found == std::string::npos) {
        fmt::print("{} has the strips of the machine that it extends\n", machine.name);
        return;
    }
    const auto from = found + key.size();
    std::vector<std::string> rows;
    for (const auto& strip : machine.strips)
        rows.push_back(fmt::format("\n    [{}]", fmt::join(strip, ", ")));
    text.replace(from, text.find(end, from) - from, fmt::format("{}", fmt::join(rows, ",")));
    std::ofstream(path) << text;
}

int tune(const server::Catalogue& catalogue, const std::vector<std::string>& words) {
    const server::Machine* found = catalogue.find(words[1]);
    if (!found || !found->playable) {
        fmt::print("{} has no sound machine file\n", words[1]);
        return 1;
    }
    Aim aim = Aim::of(*found);
    if (words.size() > 2) aim.hits = std::stod(words[2]) / 100;
    if (words.size() > 3) aim.total = std::stod(words[3]) / 100;
    if (words.size() > 4) aim.spinsPerSeries = std::stod(words[4]);
    server::Machine machine = *found;
    tuneStrips(machine, aim);
    writeStrips(machine);
    Measures measures;
    measureAtAllStakes(machine, measures);
    return print(measures) ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const server::Catalogue catalogue(ASSETS_ROOT);
    if (words.size() > 1 && words[0] == "--tune") return tune(catalogue, words);
    return checkAll(catalogue) ? 0 : 1;
}
