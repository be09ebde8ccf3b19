#include "server/machine/Machine.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>

namespace server {

namespace {

void readPays(const Json& table, Machine& machine) {
    constexpr int MOST_SYMBOLS = 1000;
    if (machine.symbols < 1 || machine.symbols > MOST_SYMBOLS)
        throw std::runtime_error(fmt::format("no machine has {} symbols", machine.symbols));
    machine.pays.assign(static_cast<std::size_t>(machine.symbols), {});
    for (const auto& [key, runs] : table.items()) {
        auto symbol = static_cast<std::size_t>(std::stoi(key));
        // A list of payouts ends with the longest run: three values stand for runs of 3, 4 and 5.
        std::size_t shortest = static_cast<std::size_t>(machine.columns) + 1 - runs.size();
        for (std::size_t i = 0; i < runs.size(); ++i)
            machine.pays.at(symbol).at(shortest + i) = runs[i].get<int>();
    }
}

void read(const Json& file, Machine& machine) {
    const Json& table = file.at("SpinTable");
    machine.columns = table.at("ColumnCount");
    machine.rows = table.at("RowCount");
    machine.symbols = table.at("Element").at("count");
    machine.wild = file.at("WildElement").at("id");
    machine.scatter = file.at("ScatterElement").at("id");
    machine.bonus = file.contains("BonusElement") ? file["BonusElement"].at("id").get<int>() : -1;
    machine.lineCounts = file.at("BetLineList").get<std::vector<int>>();
    for (const Json& line : file.at("LineConfig")) machine.lines.push_back(line.at("pos"));
    machine.strips = file.at("tableStrip").get<std::vector<std::vector<int>>>();

    const Json& rules = file.at("Server");
    readPays(rules.at("pays"), machine);
    machine.freeSpins = rules.value("freeSpins", 0);
    machine.scatterPay = rules.value("scatterPay", 0);
    machine.bonusSymbols = rules.value("bonusSymbols", 0);
    machine.bonusGames = rules.value("bonusGames", std::vector<int>());
    machine.crop = rules.value("crop", false);
}

std::string checkLines(const Machine& machine) {
    for (std::size_t i = 0; i < machine.lines.size(); ++i) {
        const auto& line = machine.lines[i];
        if (static_cast<int>(line.size()) != machine.columns)
            return fmt::format("line {} has {} cells for {} reels", i + 1, line.size(), machine.columns);
        for (int row : line)
            if (row < 0 || row >= machine.rows) return fmt::format("line {} leaves the grid", i + 1);
        if (std::find(machine.lines.begin(), machine.lines.begin() + static_cast<long>(i), line) !=
            machine.lines.begin() + static_cast<long>(i))
            return fmt::format("line {} is there twice", i + 1);
    }
    if (machine.lineCounts.empty()) return "no line count to choose";
    for (int count : machine.lineCounts)
        if (count < 1 || count > static_cast<int>(machine.lines.size()))
            return fmt::format("line count {} without that many lines", count);
    return {};
}

std::string checkStrips(const Machine& machine) {
    if (static_cast<int>(machine.strips.size()) != machine.columns) return "not one strip a reel";
    for (std::size_t reel = 0; reel < machine.strips.size(); ++reel) {
        if (static_cast<int>(machine.strips[reel].size()) < machine.rows)
            return fmt::format("strip {} is shorter than the reel", reel + 1);
        for (int symbol : machine.strips[reel])
            if (symbol < 0 || symbol >= machine.symbols)
                return fmt::format("strip {} holds the unknown symbol {}", reel + 1, symbol);
    }
    return {};
}

std::string checkPays(const Machine& machine) {
    for (const auto& runs : machine.pays)
        for (std::size_t length = 1; length < runs.size(); ++length)
            if (runs[length] != 0 && runs[length] < runs[length - 1])
                return fmt::format("symbol {} pays less for a longer run", &runs - machine.pays.data());
    return {};
}

std::string checkBonusGames(const Machine& machine) {
    if (machine.bonusSymbols > 0 && machine.bonusGames.empty()) return "bonus symbols without a bonus game";
    for (int kind : machine.bonusGames)
        if (kind < 0 || kind >= BONUS_GAME_KINDS) return fmt::format("no bonus game has the number {}", kind);
    return {};
}

std::string checkGrid(const Machine& machine) {
    if (machine.columns < 3 || machine.columns > LONGEST_RUN || machine.rows < 1 || machine.rows > 10)
        return fmt::format("no machine has {} reels of {} rows", machine.columns, machine.rows);
    for (int symbol : {machine.wild, machine.scatter})
        if (symbol < 0 || symbol >= machine.symbols) return fmt::format("symbol {} does not exist", symbol);
    if (machine.bonus >= machine.symbols) return fmt::format("symbol {} does not exist", machine.bonus);
    return {};
}

}  // namespace

std::string readMachineFile(const std::string& path, Machine& machine) {
    std::ifstream stream(path);
    if (!stream) return "no machine file";
    std::string fault;
    try {
        read(Json::parse(stream), machine);
        for (auto check : {checkGrid, checkLines, checkStrips, checkPays, checkBonusGames})
            if (fault.empty()) fault = check(machine);
    } catch (const std::exception& error) {
        fault = error.what();
    }
    machine.playable = fault.empty();
    return fault;
}

}  // namespace server
