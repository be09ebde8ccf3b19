/*
 * Loads a machine from its JSON file and decides whether it can be played. The file is first
 * merged with the machine it extends, then read into the Machine, which also creates its rules and
 * its optional personal prize from their registries. Reading throws on missing or malformed
 * values, while the checks that follow return a text for the first fault; readMachineFile turns
 * both into one message. The caller must set the machine's type beforehand, because it selects the
 * rules and is not read from the file.
 */
#include "server/machine/Machine.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <numeric>
#include <stdexcept>

#include "server/machine/MachineJson.h"
#include "server/machine/MachineRules.h"
#include "server/machine/PersonalPrize.h"

namespace server {

namespace {

// Needs columns and symbolCount, so read must set them first.
void readPays(const MachineJson& table, Machine& machine) {
    constexpr int MAX_SYMBOLS = 1000;
    // Tested before the count sets the size of the table, so that a wrong number in the file can't
    // ask for a huge or negative one.
    if (machine.symbolCount < 1 || machine.symbolCount > MAX_SYMBOLS)
        throw std::runtime_error(
            fmt::format("\"count\" of \"Element\" is {}, must be 1 to {}", machine.symbolCount, MAX_SYMBOLS));
    // Symbols that the file does not list keep zero for each run, and so pay nothing.
    machine.pays.assign(static_cast<std::size_t>(machine.symbolCount), {});
    for (const auto& [key, runs] : table.items()) {
        // Keys of JSON objects are text. std::stoi throws if the key does not begin with a number,
        // which readMachineFile reports as a fault.
        const int symbol = std::stoi(key);
        if (symbol < 0 || symbol >= machine.symbolCount)
            throw std::runtime_error(fmt::format("\"pays\": symbol {} is not defined", symbol));
        // Keeps the shortest run at 1 or more; a longer list would make the unsigned subtraction
        // below reach 0 or wrap around.
        if (static_cast<int>(runs.size()) > machine.columns)
            throw std::runtime_error(fmt::format("\"pays\": symbol {} has {} payouts for {} reels", symbol,
                                                 runs.size(), machine.columns));
        // The list of payouts ends with the longest run: on five reels, three values are for runs of 3 to 5.
        std::size_t shortest = static_cast<std::size_t>(machine.columns) + 1 - runs.size();
        // On five reels, the values 5, 20 and 100 begin at 5 + 1 - 3 = 3 and go to the runs of 3,
        // 4 and 5. The bounds test of at() matters, because checkGrid limits the number of columns
        // only after reading.
        for (std::size_t i = 0; i < runs.size(); ++i)
            machine.pays[static_cast<std::size_t>(symbol)].at(shortest + i) = runs[i].get<int>();
    }
}

// Returns -1 if the machine has no such symbol, a value that checkGrid accepts. An entry without
// an "id" throws.
int specialSymbol(const MachineJson& file, const char* key) {
    auto found = file.find(key);
    return found == file.end() ? -1 : found->at("id").get<int>();
}

// A machine without the key simply has no prize, but an unknown name is a fault.
void readPersonalPrize(const MachineJson& file, Machine& machine) {
    const auto name = file.at("Server").value("personalPrize", std::string());
    if (name.empty()) return;
    const auto* make = PersonalPrizes::all().find(name);
    if (!make) throw std::runtime_error(fmt::format("unknown \"personalPrize\" \"{}\"", name));
    // The prize reads its settings before the machine gets it, so an exception here leaves no
    // half-read prize behind.
    auto prize = (*make)();
    prize->read(file);
    machine.prize = std::move(prize);
}

// Unlike the prize, rules are required: checkType calls them without a test for null.
void readRules(const MachineJson& file, Machine& machine) {
    const auto* make = MachineTypes::all().find(machine.type);
    if (!make)
        throw std::runtime_error(fmt::format("the server has no rules for machine type {}", machine.type));
    auto rules = (*make)();
    rules->read(file);
    machine.rules = std::move(rules);
}

// Adds the path to the message of a syntax error, since a fault may lie in the extended machine or
// in the shared pay lines instead of the machine's own file.
MachineJson parse(const std::filesystem::path& path) {
    std::ifstream stream(path);
    if (!stream) throw std::runtime_error("cannot open " + path.string());
    try {
        return MachineJson::parse(stream);
    } catch (const MachineJson::parse_error& error) {
        throw std::runtime_error("cannot parse " + path.string() + ": " + errorMessageOf(error));
    }
}

// Merges the file with the machine that it extends; own keys take precedence.
MachineJson withInheritedKeys(const std::string& path, const MachineJson& file) {
    const auto name = file.value("extends", std::string());
    if (name.empty()) return file;
    // Each machine has a folder of its own name: if machines/A/A.json extends B, this is
    // "machines" and the next line reads machines/B/B.json.
    const auto machines = std::filesystem::path(path).parent_path().parent_path();
    MachineJson whole = parse(machines / name / (name + ".json"));
    // Inheritance has one level only, which also rules out circles.
    if (whole.contains("extends"))
        throw std::runtime_error(
            fmt::format("\"extends\" names {}, which itself extends another machine", name));
    // A JSON merge patch combines objects key by key, so a machine can change a single value in
    // "Server". Arrays are replaced as a whole, and a null removes the inherited key.
    whole.merge_patch(file);
    whole.erase("extends");
    return whole;
}

// Returns 0 if the key is missing.
int readCount(const MachineJson& rules, const char* key) {
    const int count = rules.value(key, 0);
    if (count < 0) throw std::runtime_error(fmt::format("\"{}\" is {}, must not be negative", key, count));
    return count;
}

// Reads the pay lines, or the shared table of pay lines that the file names.
void readLines(const std::string& path, const MachineJson& file, Machine& machine) {
    // Lines are optional; without the key the machine keeps an empty list.
    const auto own = file.find("LineConfig");
    if (own == file.end()) return;
    MachineJson shared;
    if (own->is_string()) {
        const auto folder = std::filesystem::path(path).parent_path().parent_path() / "SlotsCommon";
        shared = parse(folder / (own->get<std::string>() + ".json"));
    }
    // A reference to one of two objects that both outlive the loop, so the lines are not copied.
    const MachineJson& lines = own->is_string() ? shared : *own;
    for (const MachineJson& line : lines) machine.lines.push_back(line.at("pos"));
}

// The order matters: readPays uses the sizes from "SpinTable". The prize and the rules get the
// whole file, because their keys are partly outside "Server".
void read(const std::string& path, const MachineJson& file, Machine& machine) {
    readLines(path, file, machine);
    const MachineJson& table = file.at("SpinTable");
    machine.columns = table.at("ColumnCount");
    machine.rows = table.at("RowCount");
    machine.symbolCount = table.at("Element").at("count");
    machine.wild = specialSymbol(file, "WildElement");
    machine.scatter = specialSymbol(file, "ScatterElement");
    machine.bonus = specialSymbol(file, "BonusElement");
    machine.lineCounts = file.at("BetLineList").get<std::vector<int>>();
    machine.strips = file.at("tableStrip").get<std::vector<std::vector<int>>>();

    const MachineJson& rules = file.at("Server");
    readPays(rules.at("pays"), machine);
    machine.freeSpins = readCount(rules, "freeSpins");
    machine.scatterPay = readCount(rules, "scatterPay");
    machine.minBonusSymbols = readCount(rules, "bonusSymbols");
    // A missing list becomes empty, which checkBonusGames accepts unless a bonus game needs it.
    machine.bonusGames = rules.value("bonusGames", std::vector<int>());
    machine.pickPrizes = rules.value("pickPrizes", std::vector<int>());
    machine.chickenPrizes = file.value("ChickenPrizes", std::vector<int>());
    machine.pickChances = rules.value("pickChances", std::vector<int>());
    readPersonalPrize(file, machine);
    readRules(file, machine);
}

// Once this has passed, each symbol on a strip is a valid index into the pay table.
std::string checkStrips(const Machine& machine) {
    if (static_cast<int>(machine.strips.size()) != machine.columns)
        return fmt::format("\"tableStrip\" has {} strips for {} reels", machine.strips.size(),
                           machine.columns);
    for (std::size_t reel = 0; reel < machine.strips.size(); ++reel) {
        if (static_cast<int>(machine.strips[reel].size()) < machine.rows)
            return fmt::format("strip {} has fewer symbols than the reel has rows", reel + 1);
        for (int symbol : machine.strips[reel])
            if (symbol < 0 || symbol >= machine.symbolCount)
                return fmt::format("strip {}: symbol {} is not defined", reel + 1, symbol);
    }
    return {};
}

std::string checkPays(const Machine& machine) {
    // Must stay a reference: the message finds the symbol's number from the address of the entry
    // within the table. A zero is skipped, as runs longer than the reels have no pay: 5, 20, 100,
    // 0 passes, but 5, 3 does not.
    for (const auto& runs : machine.pays)
        for (std::size_t length = 1; length < runs.size(); ++length)
            if (runs[length] != 0 && runs[length] < runs[length - 1])
                return fmt::format("\"pays\": symbol {} pays less for a longer run",
                                   &runs - machine.pays.data());
    return {};
}

// Tests lists against each other, which reading one key at a time can't do.
std::string checkBonusGames(const Machine& machine) {
    if (machine.minBonusSymbols > 0 && machine.bonusGames.empty())
        return "\"bonusSymbols\" needs a bonus game in \"bonusGames\"";
    for (int kind : machine.bonusGames)
        if (kind < 0 || kind >= BONUS_GAME_KINDS)
            return fmt::format("\"bonusGames\": unknown bonus game {}", kind);
    if (std::ranges::count(machine.bonusGames, BonusKind::eggs) > 0 && machine.chickenPrizes.size() != 3)
        return "the egg game needs three values in \"ChickenPrizes\"";
    if (!machine.pickPrizes.empty() && machine.pickPrizes.size() != PICK_PRIZE_COUNT)
        return fmt::format("\"pickPrizes\" needs {} values", PICK_PRIZE_COUNT);
    const auto& chances = machine.pickChances;
    // Without chances the list may be empty. Otherwise there must be one for each prize, so
    // chances without any prizes are a fault too.
    if (!chances.empty() && (chances.size() != machine.pickPrizes.size() ||
                             std::accumulate(chances.begin(), chances.end(), 0) != 100))
        return "\"pickChances\" needs a value for each of the \"pickPrizes\", with a sum of 100";
    return {};
}

// The upper limit for columns keeps the longest possible run within the tables that are sized by
// MAX_RUN. For the special symbols, -1 is valid and means that the machine has none.
std::string checkGrid(const Machine& machine) {
    if (machine.columns < 3 || machine.columns > MAX_RUN || machine.rows < 1 || machine.rows > 10)
        return fmt::format("{} reels of {} rows are not supported", machine.columns, machine.rows);
    for (int symbol : {machine.wild, machine.scatter, machine.bonus})
        if (symbol < -1 || symbol >= machine.symbolCount)
            return fmt::format("wild, scatter or bonus symbol {} is not defined", symbol);
    if (machine.lineCounts.empty()) return "\"BetLineList\" is empty";
    return {};
}

std::string checkType(const Machine& machine) {
    if (auto fault = machine.rules->check(machine); !fault.empty()) return fault;
    // Each number of lines on offer must cost at least one credit by the machine's own rules, so
    // that no paid spin is free.
    for (int count : machine.lineCounts)
        if (machine.rules->credits(machine, count) <= 0)
            return fmt::format("\"BetLineList\": a bet on {} lines costs nothing", count);
    return {};
}

}  // namespace

// Returns an empty text on success. After a fault the machine may be filled only in part, so
// callers must look at isPlayable or the returned text before using it.
std::string readMachineFile(const std::string& path, Machine& machine) {
    std::string fault;
    try {
        read(path, withInheritedKeys(path, parse(path)), machine);
        // The order lets later checks rely on earlier ones: each runs only if there is no fault so
        // far, and the rules' own check comes last, when grid, strips and pays are known to fit.
        for (auto check : {checkGrid, checkStrips, checkPays, checkBonusGames, checkType})
            if (fault.empty()) fault = check(machine);
    } catch (const std::exception& error) {
        // Catches missing keys and wrong types as well as the exceptions thrown above, so a bad
        // file makes one machine unplayable instead of stopping the caller.
        fault = errorMessageOf(error);
    }
    machine.isPlayable = fault.empty();
    return fault;
}

// Reads the file a second time, without the checks. Exceptions reach the caller here, unlike in
// readMachineFile.
std::vector<std::string> unreadKeys(const std::string& path, const Machine& machine,
                                    const std::function<void(const MachineJson&)>& readByGame) {
    const MachineJson own = parse(path);
    const MachineJson whole = withInheritedKeys(path, own);
    // A separate machine takes the values, because read appends pay lines and would double those
    // of the given one. It needs the type to find the same rules.
    Machine again;
    again.type = machine.type;
    read(path, whole, again);
    // Both readers must go through the same object before the last call, which gets it together
    // with the machine's own keys, without the inherited ones.
    readByGame(whole);
    return unreadKeys(own, whole);
}

}  // namespace server
