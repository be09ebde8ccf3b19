#include "server/room/RoomLife.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace server {
namespace {

// A computer that has slept for an hour finds everybody's time over at once.
TEST(RoomLife, IsNeverDesertedAfterALongPause) {
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        World world(ASSETS_ROOT, seed);
        world.seat = Seat{world.catalogue.find("slotFarm"), "slotFarm#1", 1};
        RoomLife life(world, true);
        life.fill();
        world.now += 3600;
        life.tick([](Reply&) {});

        Reply reply;
        life.introduce(reply);
        const Batch seated = reply.close(SLOTS_ZONE, world.account);
        EXPECT_GE(seated.messages.size(), 3U) << "the player and two others; seed " << seed;
    }
}

}  // namespace
}  // namespace server
