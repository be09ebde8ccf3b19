#include "server/room/RoomPlayers.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "server/hall/Prices.h"

namespace server {
namespace {

struct Room {
    explicit Room(std::uint64_t seed) : world(ASSETS_FOLDER, seed) {
        world.seat = Seat{world.catalogue.find("slotFarm"), "slotFarm#1", 1};
        life.addCommands(commands);
    }

    // Numbers of everybody whom the client is told of, the player first.
    std::vector<std::int64_t> enter(const std::string& name) {
        Reply reply;
        life.enterRoom(name, {}, reply);
        std::vector<std::int64_t> numbers;
        for (const Message& player : reply.close(SLOTS_ZONE, world.account).messages)
            numbers.push_back(player.fields["playId"]);
        return numbers;
    }
    // A computer that has slept so long finds everybody's time over at once.
    void pause(double seconds) {
        world.now += seconds;
        life.tick([](Reply&) {});
    }

    World world;
    RoomLife life{world, true};
    CommandTable commands;
};

TEST(RoomLife, IsNeverDesertedAfterALongPause) {
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        Room room(seed);
        room.enter("slotFarm#1");
        room.pause(3600);
        EXPECT_GE(room.enter("slotFarm#1").size(), 3U) << "the player and two others; seed " << seed;
    }
}

TEST(RoomLife, GiftsArePaidForThoseWhoAreStillThere) {
    const Gift& gift = *std::ranges::find_if(gifts(), [](const Gift& each) { return each.chips > 0; });
    int leavers = 0;
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        Room room(seed);
        const auto before = room.enter("slotFarm#1");
        EXPECT_EQ(room.enter("slotFarm#1"), before) << "after a lost line";
        room.pause(3600);
        const auto now = room.enter("slotFarm#1");
        const auto stayed = std::ranges::count_if(
            before, [&](std::int64_t number) { return std::ranges::count(now, number) > 0; });
        leavers += static_cast<int>(std::ssize(before) - stayed);

        const Chips chips = room.world.account.chips;
        Reply reply;
        const Json order{{"gift", gift.id}, {"to", before}};
        EXPECT_FALSE((*room.commands.find("buygift"))(Parameters(order), reply));
        EXPECT_EQ(room.world.account.chips, chips - stayed * gift.chips);
    }
    EXPECT_GT(leavers, 0);
}

TEST(RoomLife, DoesNotChangeThePlayersLuck) {
    Room quiet(1), busy(1);
    busy.enter("slotFarm#1");
    busy.pause(3600);
    EXPECT_EQ(busy.world.random.real(), quiet.world.random.real());
}

}  // namespace
}  // namespace server
