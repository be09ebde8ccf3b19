/*
 * Checks the bots that share a room with the player, by calling RoomPlayers directly without a
 * client. The Room struct seats the player and registers the commands; enter lists who is present,
 * and suspend moves the clock and ticks once. The tests compare such lists, the chips and the
 * random numbers, mostly over eight seeds.
 */
#include "server/room/RoomPlayers.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "server/hall/Prices.h"

namespace server {
namespace {

struct Room {
    explicit Room(std::uint64_t seed) : state(ASSETS_FOLDER, seed) {
        state.seat = Seat{state.catalogue.find("slotFarm"), "slotFarm#1", 1};
        players.addCommands(commands);
    }

    // Enters a room and returns the ids of all players that the client gets, the player first.
    std::vector<std::int64_t> enter(const std::string& name) {
        Reply reply;
        players.enterRoom(name, {}, reply);
        std::vector<std::int64_t> ids;
        for (const Message& player : reply.takeBatch(SLOTS_ZONE, state.account).messages)
            ids.push_back(player.fields["playId"]);
        return ids;
    }
    // Simulates a suspended device: afterwards the stay of all bots is over at once.
    void suspend(double seconds) {
        state.now += seconds;
        Reply reply;
        players.tick(reply);
    }

    // RoomPlayers is constructed from the state, so the state must be declared before it.
    ServerState state;
    RoomPlayers players{state, true};
    CommandTable commands;
};

TEST(RoomPlayers, KeepsBotsAfterALongSuspension) {
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        Room room(seed);
        room.enter("slotFarm#1");
        room.suspend(3600);
        EXPECT_GE(room.enter("slotFarm#1").size(), 3U) << "the player and at least two bots, seed " << seed;
    }
}

TEST(RoomPlayers, OnlyGiftsForPresentPlayersAreCharged) {
    const Gift& gift = *std::ranges::find_if(gifts(), [](const Gift& each) { return each.chips > 0; });
    int leavers = 0;
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        Room room(seed);
        const auto before = room.enter("slotFarm#1");
        EXPECT_EQ(room.enter("slotFarm#1"), before) << "the bots stay after a lost connection";
        room.suspend(3600);
        const auto now = room.enter("slotFarm#1");
        const auto stayed = std::ranges::count_if(
            before, [&](std::int64_t number) { return std::ranges::count(now, number) > 0; });
        // Both lists contain the player, who therefore counts as one that stayed.
        leavers += static_cast<int>(std::ssize(before) - stayed);

        const Chips chips = room.state.account.chips;
        Reply reply;
        // The gift is ordered for everybody of the earlier list, including those who have left. If
        // 2 of 4 are still present, the price is taken twice.
        const Json order{{"gift", gift.id}, {"to", before}};
        EXPECT_FALSE((*room.commands.find("buygift"))(Parameters(order), reply));
        EXPECT_EQ(room.state.account.chips, chips - stayed * gift.chips);
    }
    // Without a single leaver, the charges above would not show that absent players are left out.
    EXPECT_GT(leavers, 0);
}

TEST(RoomPlayers, BotsDoNotChangeThePlayersOutcomes) {
    Room withoutBots(1), withBots(1);
    withBots.enter("slotFarm#1");
    withBots.suspend(3600);
    // Both rooms use the same seed, so their next numbers agree only if the bots took none from
    // this generator.
    EXPECT_EQ(withBots.state.random.real(), withoutBots.state.random.real());
}

}  // namespace
}  // namespace server
