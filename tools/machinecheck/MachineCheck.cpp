// Checks machine files and measures the return to player of machines: see HELP.

#include <fmt/format.h>

#include <fstream>
#include <functional>
#include <future>
#include <iterator>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "server/machine/Catalogue.h"
#include "tools/machinecheck/ReturnMeter.h"
#include "tools/machinecheck/StripFile.h"
#include "tools/machinecheck/StripTuner.h"

namespace {

constexpr std::uint64_t SEED = 7;

constexpr const char* HELP = R"(machinecheck
    measures all machines with the best choices of the player; fails if a value exceeds its limits
machinecheck ROOM...
    measures only these machines, and shows the return to player for each choice
machinecheck --tune ROOM [HITS [RETURN [SPINS]]]
    writes new strips into the machine file: HITS percent of the spins win, RETURN percent of the bets are
    paid back, and one spin in SPINS wins free spins; takes minutes
)";

const char* const HEAD =
    "{:<14} {:>4} {:>5} {:>9} {:>8} {:>7} {:>7} {:>7} {:>6} {:>8} {:>6} {:>9} {:>9}  {}\n";
const char* const ROW =
    "{:<14} {:>4} {:>5} {:>9} {:>7.2f}% {:>6.1f}% {:>6.1f}% {:>6.1f}% {:>5.1f}% {:>7.1f}% {:>5.1f}% {:>9.0f} "
    "{:>9.0f}  {}\n";

void printHead() {
    fmt::print(fmt::runtime(HEAD), "room", "type", "grid", "bet", "return", "lines", "free", "bonus", "prize",
               "jackpot", "hits", "series 1:", "bonus 1:", "");
}

struct Measurement {
    server::Chips totalBet;
    MachineReturn result;
    std::string fault;
};

Measurement measure(const server::Machine& machine, const MeasuredBet& offer) {
    const auto result = measureUntilPrecise(machine, offer, SEED);
    std::string fault = checkReturn(result);
    if (fault.empty() && offer.bet.lines == machine.lineCounts.back()) fault = checkWinDistribution(result);
    return {offer.bet.total, result, fault};
}

using Measurements = std::vector<std::pair<const server::Machine*, std::future<Measurement>>>;

void measureAtAllBets(const server::Machine& machine, Measurements& measurements) {
    for (const auto& offer : betsToMeasure(machine))
        measurements.emplace_back(&machine,
                                  std::async(std::launch::async, measure, std::cref(machine), offer));
}

void print(const server::Machine& machine, const Measurement& measured) {
    const auto& result = measured.result;
    fmt::print(fmt::runtime(ROW), machine.name, machine.type,
               fmt::format("{}x{}", machine.columns, machine.rows), measured.totalBet, 100 * result.total(),
               100 * result.lines, 100 * result.freeSpins, 100 * result.bonusGames, 100 * result.prizes,
               100 * result.jackpots, 100 * result.hits, result.spinsPerSeries, result.spinsPerBonus,
               measured.fault);
}

void printChoices(const MachineReturn& result) {
    if (result.choices.size() < 2) return;
    fmt::print("{:36}by choice", "");
    for (const double total : result.choices) fmt::print(" {:.1f}%", 100 * total);
    fmt::print("\n");
}

enum class Choices { Hidden, Shown };

// Prints the measurements. Returns whether all of them are within the limits.
bool print(Measurements& measurements, Choices choices) {
    printHead();
    bool isWithinLimits = true;
    for (auto& [machine, future] : measurements) {
        const Measurement measured = future.get();
        print(*machine, measured);
        if (choices == Choices::Shown) printChoices(measured.result);
        isWithinLimits = isWithinLimits && measured.fault.empty();
    }
    return isWithinLimits;
}

// Measures all machines. Returns whether all of them are within the limits and the catalogue has no errors.
bool checkAll(const server::Catalogue& catalogue) {
    Measurements measurements;
    int announced = 0;
    for (const server::Machine& machine : catalogue.machines()) {
        if (machine.isPlayable)
            measureAtAllBets(machine, measurements);
        else
            announced += machine.status < 1;
    }
    const bool isWithinLimits = print(measurements, Choices::Hidden);
    for (const std::string& fault : catalogue.errors()) fmt::print("error: {}\n", fault);
    fmt::print("{} more machines are announced in the catalogue, without a machine file\n", announced);
    return isWithinLimits && catalogue.errors().empty();
}

using Words = std::vector<std::string>;

// Returns the machine, or prints a message and returns null if it isn't playable.
const server::Machine* findPlayable(const server::Catalogue& catalogue, const std::string& name) {
    const server::Machine* machine = catalogue.find(name);
    if (machine && machine->isPlayable) return machine;
    fmt::print("unknown machine {}, or its machine file is missing or invalid\n", name);
    return nullptr;
}

bool checkSome(const server::Catalogue& catalogue, const Words& names) {
    Measurements measurements;
    for (const std::string& name : names) {
        const server::Machine* machine = findPlayable(catalogue, name);
        if (!machine) return false;
        measureAtAllBets(*machine, measurements);
    }
    return print(measurements, Choices::Shown);
}

bool writeStrips(const server::Machine& machine) {
    const std::string path = fmt::format("{}/Slots/{}/{}.json", ASSETS_FOLDER, machine.name, machine.name);
    std::ifstream file(path);
    const std::string text = replaceStrips({std::istreambuf_iterator<char>(file), {}}, machine.strips);
    if (std::ofstream(path) << text << std::flush) return true;
    fmt::print("cannot write {}\n", path);
    return false;
}

bool tune(const server::Catalogue& catalogue, const Words& words) {
    const server::Machine* found = findPlayable(catalogue, words.at(1));
    if (!found) return false;
    TuningTarget target = TuningTarget::of(*found);
    if (words.size() > 2) target.hits = std::stod(words[2]) / 100;
    if (words.size() > 3) target.total = std::stod(words[3]) / 100;
    if (words.size() > 4) target.spinsPerSeries = std::stod(words[4]);
    server::Machine machine = *found;
    tuneStrips(machine, target);
    Measurements measurements;
    measureAtAllBets(machine, measurements);
    return writeStrips(machine) && print(measurements, Choices::Shown);
}

}  // namespace

int main(int count, char** arguments) {
    const Words words(arguments + 1, arguments + count);
    const bool tunes = words.size() > 1 && words[0] == "--tune";
    if (!tunes && !words.empty() && words[0].starts_with("-")) {
        fmt::print("{}", HELP);
        return words[0] == "--help" ? 0 : 2;
    }
    const server::Catalogue catalogue(ASSETS_FOLDER);
    try {
        const bool isWithinLimits = tunes           ? tune(catalogue, words)
                                    : words.empty() ? checkAll(catalogue)
                                                    : checkSome(catalogue, words);
        return isWithinLimits ? 0 : 1;
    } catch (const std::invalid_argument&) {  // an argument is not a number
        fmt::print("{}", HELP);
        return 2;
    }
}
