// A month with the game: fifteen minutes, an hour or three hours a day, in a lobby and in themed worlds.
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
constexpr int SPINS_AT_A_MACHINE = 150, SPINS_IN_HAND = 300;
constexpr std::size_t MANY_MACHINES = 17;  // half of them all: too many for one day

// Plays all lines at a stake that he can pay a few hundred times, and takes what is given away, but no chips
// from the store. His gems open the next machine as soon as they can.
class Player {
  public:
    Player(const std::string& edition, std::uint64_t seed)
        : channel_(*catalogue_.editionNamed(edition)), client_({.seed = seed}, false), random_(seed) {
        client_.ask("login", {{"edition", edition}});
        lookForMachines();
    }

    void playDay(double minutes) {
        client_.ask("dailywheel");
        for (const int gems : {4, 5, 6, 7}) client_.ask("purchase", {{"pack", gems}});
        double rest = DAY;
        for (int spin = 0; spin * SPIN < minutes * MINUTE; ++spin, rest -= SPIN) {
            if (spin % SPINS_AT_A_MACHINE == 0) changeMachine();
            play();
            client_.wait(SPIN);
        }
        client_.ask("exitroom");
        client_.wait(rest);
    }

    bool hasRunOut() const { return hasRunOut_; }
    std::size_t openMachines() const { return open_.size(); }

  private:
    void changeMachine() {
        client_.ask("specialbonus");
        for (const int quest : {0, 1, 2}) client_.ask("claimquest", {{"quest", quest}});
        for (const Machine& machine : catalogue_.machines())
            if (channel_ == 0 && machine.unlockSpend <= client_.server().account().gems)
                client_.ask("unlock", {{"i", machine.id}});
        lookForMachines();
        do machine_ = random_.pick(open_);
        while (!machine_->rules->choices(*machine_, {}).empty());  // free spins there begin with a question
        client_.ask("playslots", {{"mi", machine_->id}});
        betRatio_ = client_.server().account().betRatio();
    }

    void lookForMachines() {
        open_.clear();
        const Json level = fieldsOf(client_.ask("getuserlevel"), "getuserlevel");
        for (const Json& entry : level["ml"]) open_.push_back(catalogue_.find(number(entry, "mi")));
    }

    Json ordinaryStake() {
        const Account& account = client_.server().account();
        const int lines = machine_->lineCounts.back();
        const Chips credits = machine_->rules->credits(*machine_, lines);
        const Chips most = account.chips / SPINS_IN_HAND;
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
        const Json result = fieldsOf(client_.ask("spin", ordinaryStake()), "spin");
        hasRunOut_ = hasRunOut_ || result.is_null();
        if (hasRunOut_ || result["b"][0] == "0") return;
        for (const char* command : {"playgameb", "betgameb", "leavegameb"}) client_.ask(command);
    }

    const Catalogue catalogue_{ASSETS_FOLDER};
    const int channel_;
    Client client_;
    Random random_;
    std::vector<const Machine*> open_;
    const Machine* machine_ = nullptr;
    int betRatio_ = 1;  // holds until he leaves
    bool hasRunOut_ = false;
};

using Habits = std::tuple<const char*, double>;  // edition, minutes a day

class Month : public testing::TestWithParam<Habits> {};

TEST_P(Month, HasChipsForEveryDayAndNewMachinesForMany) {
    const auto& [edition, minutes] = GetParam();
    constexpr int PLAYERS = 9;  // one in ten has bad luck
    int contentPlayers = 0;
    for (std::uint64_t seed = 1; seed <= PLAYERS && contentPlayers <= PLAYERS / 2; ++seed) {
        Player player(edition, seed);
        std::size_t open = player.openMachines();
        for (int day = 1; day <= 30 && !player.hasRunOut(); ++day) {
            player.playDay(minutes);
            EXPECT_LT(player.openMachines(), open + MANY_MACHINES) << "on day " << day;
            open = player.openMachines();
        }
        if (!player.hasRunOut() && open >= 10) ++contentPlayers;
    }
    EXPECT_GT(contentPlayers, PLAYERS / 2) << "the others ran out of chips or opened fewer than ten machines";
}

INSTANTIATE_TEST_SUITE_P(Players, Month,
                         testing::Combine(testing::Values("", "Brasko"), testing::Values(15, 60, 180)));

}  // namespace
}  // namespace server
