/*
 * Compares the class names written in the configuration tables with the classes that are
 * registered under those names. The tables hold names as text, so a misspelled or absent class
 * would otherwise show up only when a room asks for it. Three tables are walked: machine types
 * with their skins, feature pages, and bonus game pages. Rooms listed as coming are passed over.
 */
#include <gtest/gtest.h>

#include <set>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {

// Rooms whose screens are still to come. Take a room out when it can be played; its classes are then
// required to exist.
const std::set<std::string_view> COMING_ROOMS{
    "slotPirate",   "slotJungle", "slotCowboy",  "slotEt",        "slotSoccer",      "slotFairyland",
    "slotCircus",   "slotToys",   "slotPenguin", "slotAladdin",   "slotEnchanted",   "slotRoma",
    "slotBoomBugs", "slotLion",   "slotVampire", "slotAdventure", "slotJuicyBurger", "slotCyberpunk",
    "slotKitten",   "slotBear",   "slotPanda",   "slotBBQ",       "slotAndyroom",    "slotPrince",
    "slotDragon5",  "slotBrazil", "slotCamille", "slotZombie",    "slotTown",        "slotRose",
    "slotJapan",    "slotZeus"};

template <class Registry>
void expectClass(std::string_view name, std::string_view room) {
    // An empty name means that the table row asks for no class of this kind, so it is not looked
    // up.
    if (name.empty()) return;
    EXPECT_TRUE(Registry::all().find(name)) << name << " of " << room;
}

TEST(TablesTest, EveryClassOfAPlayableRoomExists) {
    for (const auto& type : SlotsMachineType()) {
        // The state manager is checked even if the room is still to come; only views are filtered,
        // skin by skin.
        expectClass<StateManagers>(type.manager, type.key);
        for (const auto& [room, view] : type.skinView)
            if (!COMING_ROOMS.count(room)) expectClass<GameViews>(view, room);
    }
    for (const auto& [room, pages] : SlotsFeatureConfig()) {
        if (COMING_ROOMS.count(room)) continue;
        expectClass<StartPages>(pages.startPage, room);
        expectClass<EndPages>(pages.endPage, room);
        expectClass<FeatureEffects>(pages.effect, room);
        expectClass<LoadingWidgets>(pages.loading, room);
        expectClass<PayTables>(pages.payTable, room);
    }
    for (const auto& [room, row] : SlotsBonusGameConfig()) {
        if (COMING_ROOMS.count(room)) continue;
        // The choose page and the begin page may be absent and are tested before use. The game and
        // end pages exist for each type, though their names may be empty.
        if (row.choose) expectClass<BonusChoosePages>(row.choose->view, room);
        for (const auto& [type, pages] : row.types) {
            if (pages.beginPage) expectClass<BonusBeginPages>(pages.beginPage->view, room);
            expectClass<BonusGamePages>(pages.game.view, room);
            expectClass<BonusEndPages>(pages.endPage.view, room);
        }
    }
}

}  // namespace slots
