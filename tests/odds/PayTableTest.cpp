#include <gtest/gtest.h>

#include <algorithm>

#include "server/machine/BonusGame.h"
#include "server/machine/Catalogue.h"
#include "server/machine/Reels.h"
#include "tests/server/Client.h"

namespace server {
namespace {

// Checks the response to a spin against the pay table and its rules.
class PayTableChecker {
  public:
    PayTableChecker(const Machine& machine, const Json& spin) : machine_(machine), spin_(spin) {
        for (const Json& id : spin["r"]) cells_.push_back(std::stoi(id.get<std::string>()));
    }

    void check(bool paid) const {
        ASSERT_EQ(cells_.size(), static_cast<std::size_t>(machine_.columns * machine_.rows));
        Chips lines = 0;
        for (const Json& line : spin_["lr"]) {
            checkLine(line);
            lines += number(line, "v");
        }
        bool series = number(spin_, "f") > 0;
        Chips scatter = number(spin_, "sw");
        EXPECT_EQ(number(spin_, "w"), lines + (paid && series ? 0 : scatter));
        EXPECT_EQ(series, count(machine_.scatter) == 3);
        EXPECT_EQ(spin_["b"][0] == "1", !series && count(machine_.bonus) >= 3);
        EXPECT_LE(number(spin_, "ib") + number(spin_, "im"), 1);
    }

  private:
    long count(int symbol) const { return std::count(cells_.begin(), cells_.end(), symbol); }

    void checkLine(const Json& line) const {
        const auto& rows = machine_.lines.at(static_cast<std::size_t>(number(line, "l")));
        auto run = static_cast<std::size_t>(number(line, "n"));
        EXPECT_GE(run, 3U);
        int symbol = machine_.wild;
        for (std::size_t column = 0; column < run; ++column) {
            int here = cells_[column + static_cast<std::size_t>(rows[column] * machine_.columns)];
            if (here == machine_.wild) continue;
            if (symbol == machine_.wild) symbol = here;
            EXPECT_EQ(here, symbol) << spin_;
        }
        Chips bet = TOTAL_BET / 25;
        EXPECT_EQ(number(line, "v"), machine_.pays[static_cast<std::size_t>(symbol)][run] * bet) << spin_;
    }

    const Machine& machine_;
    const Json& spin_;
    std::vector<int> cells_;
};

TEST(Spin, MatchesThePayTableIn20000SpinsOfEachLineMachine) {
    Catalogue catalogue(ASSETS_FOLDER);
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.isPlayable || machine.isTournamentRoom() || machine.type != 1) continue;
        Client client = Client::atMachine(machine.id);
        client.takePackNextDay(3);
        int freeSpins = 0;
        for (int i = 0; i < 20'000 && !HasFailure(); ++i) {
            if (client.chips() < 100 * TOTAL_BET) client.takePackNextDay(3);
            Json spin = fieldsOf(client.spin(), "spin");
            PayTableChecker(machine, spin).check(freeSpins == 0);
            freeSpins = std::max(0, freeSpins - 1) + static_cast<int>(number(spin, "f"));
        }
        EXPECT_FALSE(HasFailure()) << machine.name;
    }
}

TEST(PickGame, TopPrizeIsAsLikelyAsAnyOther) {
    const Catalogue catalogue(ASSETS_FOLDER);
    Random random(1);
    int topPrizes = 0;
    for (int i = 0; i < 6000; ++i) {
        BonusGame game;
        game.open(BonusKind::pick, *catalogue.find("slotPirate"), random);
        const Json& prizes = game.outcome["l"];
        topPrizes += prizes[game.outcome["r"].get<std::size_t>()] == *std::ranges::max_element(prizes);
    }
    EXPECT_NEAR(topPrizes, 1000, 100);
}

// A wild must pay at least as much as the symbol that it replaces, also with the extra wilds of free spins.
TEST(Wild, PaysAtLeastAsMuchAsTheReplacedSymbol) {
    const Catalogue catalogue(ASSETS_FOLDER);
    Random random(1);
    FreeSpinSeries series;
    for (const Machine& machine : catalogue.machines()) {
        if (!machine.isPlayable || machine.wild < 0 || machine.lines.empty()) continue;
        std::vector<int> ordinary;
        for (int symbol = 0; symbol < machine.symbolCount; ++symbol)
            if (symbol != machine.wild && symbol != machine.scatter && symbol != machine.bonus)
                ordinary.push_back(symbol);
        const Bet bet{.lineBet = 1, .lines = 1, .total = 1};
        for (int i = 0; i < 2000 && !HasFailure(); ++i) {
            const std::vector<int> alsoWild{random.pick(ordinary), random.pick(ordinary)};
            std::vector<int> grid(static_cast<std::size_t>(machine.columns * machine.rows));
            for (int& symbol : grid) symbol = random.pick(random.chance(0.5) ? alsoWild : ordinary);
            const auto reel = static_cast<std::size_t>(random.below(machine.columns));
            const auto cell = reel + static_cast<std::size_t>(machine.lines[0][reel] * machine.columns);
            Spin with, without;
            addLineWins({machine, bet, series, random}, grid, without, alsoWild);
            grid[cell] = machine.wild;
            addLineWins({machine, bet, series, random}, grid, with, alsoWild);
            EXPECT_GE(with.win, without.win) << machine.name << " " << testing::PrintToString(grid);
        }
    }
}

}  // namespace
}  // namespace server
