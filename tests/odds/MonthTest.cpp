// Simulates a month of play with 15 minutes, an hour or three hours a day, in a lobby and in themed worlds.
#include <gtest/gtest.h>

#include <algorithm>

#include "server/hall/Prices.h"
#include "server/machine/Catalogue.h"
#include "server/machine/MachineRules.h"
#include "server/machine/ThemeWorlds.h"
#include "tests/server/Client.h"

namespace server {
namespace {

constexpr double SPIN = 4.5, MINUTE = 60;  // seconds
constexpr int SPINS_AT_A_MACHINE = 150, MIN_AFFORDABLE_SPINS = 300;
constexpr std::size_t MAX_NEW_MACHINES_PER_DAY = 17;  // half of all machines

// Plays all lines, if possible at a bet that the chips cover a few hundred times. Takes most rewards, but no
// chips from the store. In a lobby, also unlocks machines with gems.
class Player {
  public:
    Player(const std::string& edition, std::uint64_t seed)
        : channel_(*catalogue_.findEdition(edition)), client_({.seed = seed}, false), random_(seed) {
        client_.request("login", {{"edition", edition}});
        updateOpenMachines();
    }

    void playDay(double minutes) {
        client_.request("dailywheel");
        for (const int gems : {4, 5, 6, 7}) client_.request("purchase", {{"pack", gems}});
        double rest = SECONDS_PER_DAY;
        for (int spin = 0; spin * SPIN < minutes * MINUTE; ++spin, rest -= SPIN) {
            if (spin % SPINS_AT_A_MACHINE == 0) changeMachine();
            play();
            client_.wait(SPIN);
        }
        client_.request("exitroom");
        client_.wait(rest);
    }

    bool isOutOfChips() const { return isOutOfChips_; }
    std::size_t openMachines() const { return openMachines_.size(); }

  private:
    void changeMachine() {
        client_.request("specialbonus");
        for (const int quest : {0, 1, 2}) client_.request("claimquest", {{"quest", quest}});
        for (const Machine& machine : catalogue_.machines())
            if (channel_ == 0 && machine.unlockSpend <= client_.server().account().gems)
                client_.request("unlock", {{"i", machine.id}});
        updateOpenMachines();
        do machine_ = random_.pick(openMachines_);
        while (!machine_->rules->choices(*machine_, {}).empty());  // their free spins need a choice
        client_.request("playslots", {{"mi", machine_->id}});
        betRatio_ = client_.server().account().betRatio();
    }

    void updateOpenMachines() {
        openMachines_.clear();
        const Json level = fieldsOf(client_.request("getuserlevel"), "getuserlevel");
        for (const Json& entry : level["ml"]) openMachines_.push_back(catalogue_.find(number(entry, "mi")));
    }

    Json chooseBet() {
        const Account& account = client_.server().account();
        const int lines = machine_->lineCounts.back();
        const Chips credits = machine_->rules->credits(*machine_, lines);
        const Chips most = account.chips / MIN_AFFORDABLE_SPINS;
        const auto choose = [most](const std::vector<Chips>& offers, Chips times) {
            const auto above = std::ranges::upper_bound(offers, most / times);
            return *(above == offers.begin() ? above : above - 1);
        };
        if (channel_ == 0) {
            const Chips bet = choose(machine_->betOptions, credits * betRatio_);
            return {{"b", bet * betRatio_}, {"l", lines}};
        }
        const Chips total = choose(catalogue_.worlds().bets(account.level), 1);
        return {{"b", total / credits}, {"l", lines}, {"ct", channel_}, {"eb", total % credits}};
    }

    void play() {
        const Json result = fieldsOf(client_.request("spin", chooseBet()), "spin");
        isOutOfChips_ = isOutOfChips_ || result.is_null();
        if (isOutOfChips_ || result["b"][0] == "0") return;
        for (const char* command : {"playgameb", "betgameb", "leavegameb"}) client_.request(command);
    }

    const Catalogue catalogue_{ASSETS_FOLDER};
    const int channel_;
    Client client_;
    Random random_;
    std::vector<const Machine*> openMachines_;
    const Machine* machine_ = nullptr;
    int betRatio_ = 1;  // constant until the player leaves
    bool isOutOfChips_ = false;
};

using PlayStyle = std::tuple<const char*, double>;  // edition, minutes per day

class Month : public testing::TestWithParam<PlayStyle> {};

TEST_P(Month, ChipsLastAndMachinesUnlockGradually) {
    const auto& [edition, minutes] = GetParam();
    constexpr int PLAYERS = 9;  // several simulated players, as about one in ten is unlucky
    int satisfiedPlayers = 0;
    for (std::uint64_t seed = 1; seed <= PLAYERS && satisfiedPlayers <= PLAYERS / 2; ++seed) {
        Player player(edition, seed);
        std::size_t open = player.openMachines();
        for (int day = 1; day <= 30 && !player.isOutOfChips(); ++day) {
            player.playDay(minutes);
            EXPECT_LT(player.openMachines(), open + MAX_NEW_MACHINES_PER_DAY) << "on day " << day;
            open = player.openMachines();
        }
        if (!player.isOutOfChips() && open >= 10) ++satisfiedPlayers;
    }
    EXPECT_GT(satisfiedPlayers, PLAYERS / 2)
        << "too many players ran out of chips or opened fewer than ten machines";
}

INSTANTIATE_TEST_SUITE_P(Players, Month,
                         testing::Combine(testing::Values("", "Brasko"), testing::Values(15, 60, 180)));

}  // namespace
}  // namespace server
