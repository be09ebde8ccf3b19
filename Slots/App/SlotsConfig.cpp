#include "Slots/App/SlotsConfig.h"

#include "Common/GlobalConfig.h"
#include "engine/Engine.h"

namespace slots {

engine::Point SlotsOffset() {
    const engine::Size screen = engine::screenSize();
    return {(screen.width - DESIGN_RESOLUTION_WIDTH) / 2, (screen.height - DESIGN_RESOLUTION_HEIGHT) / 2};
}

// ---- machine types ---------------------------------------------------------------------------------------

const std::vector<SlotsMachineTypeRow>& SlotsMachineType() {
    static const std::vector<SlotsMachineTypeRow> types{
        {"Base",
         1,
         "SlotsFarmStateManager",
         "SlotsEasyBonusGameView",
         {{"casinofarm", "SlotsFarmGameView"},
          {"casinoegypt", "SlotsEgyptGameView"},
          {"slotPirate", "SlotsPirateGameView"},
          {"slotJungle", "SlotsJungleGameView"},
          {"slotCowboy", "SlotsCowboyGameView"},
          {"slotEt", "SlotsEtGameView"},
          {"slotSoccer", "SlotsSoccerGameView"},
          {"slotFarm", "SlotsFarmGameView"}}},
        {"Sticky",
         2,
         "SlotsStickyStateManager",
         "SlotsStickyGameView",
         {{"slotPenguin", "SlotsPenguinGameView"},
          {"slotAladdin", "SlotsAladdinGameView"},
          {"slotEnchanted", "SlotsEnchantedGameView"},
          {"slotRoma", "SlotsRomaGameView"}}},
        {"Classic", 3, "SlotsClassicStateManager", "SlotsClassicGameView", {}},
        {"Lion", 4, "SlotsLionStateManager", "SlotsLionGameView", {}},
        {"Vampire", 5, "SlotsVampireStateManager", "SlotsVampireGameView", {}},
        {"Adventure",
         6,
         "SlotsAdventureStateManager",
         "SlotsAdventureGameView",
         {{"slotCyberpunk", "SlotsCyberpunkGameView"}, {"slotJuicyBurger", "SlotsJuicyBurgerGameView"}}},
        {"Kitten", 7, "SlotsKittenStateManager", "SlotsKittenGameView", {}},
        {"Panda",
         8,
         "SlotsPandaStateManager",
         "SlotsPandaGameView",
         {{"slotPanda", "SlotsPandaGameView"},
          {"slotBBQ", "SlotsBBQGameView"},
          {"slotAndyroom", "SlotsAndyroomGameView"}}},
        {"Prince", 9, "SlotsPrinceStateManager", "SlotsPrinceGameView", {}},
        {"FiveDragon",
         10,
         "SlotsFiveDragonStateManager",
         "SlotsFiveDragonGameView",
         {{"slotBrazil", "SlotsBrazilGameView"}}},
        {"Camille",
         11,
         "SlotsCamilleStateManager",
         "SlotsCamilleGameView",
         {{"slotZombie", "SlotsZombieGameView"}}},
        {"Town", 12, "SlotsTownStateManager", "SlotsTownGameView", {}},
        {"RoseQueen",
         13,
         "SlotsRoseQueenStateManager",
         "SlotsRoseQueenGameView",
         {{"slotJapan", "SlotsJapanGameView"}, {"slotZeus", "SlotsZeusGameView"}}},
    };
    return types;
}

const SlotsMachineTypeRow* findMachineType(int id) {
    for (const auto& type : SlotsMachineType())
        if (type.id == id) return &type;
    return nullptr;
}

// ---- bonus games -----------------------------------------------------------------------------------------

const std::map<std::string_view, BonusRoomRow>& SlotsBonusGameConfig() {
    using Page = BonusPageRow;
    static const BonusRoomRow farm{
        .choose = Page{"SlotsFarmChooseBonusWidget"},
        .types = {
            {1, {.game = {"SlotsFarmWheelBonusWidget"}, .endPage = {"SlotsFarmWheelBonusEndWidget"}}},
            {2,
             {.game = {"SlotsFarmEggBonusWidget", true, SlotsWidgetZIndex::SpinItems - 1},
              .endPage = {"SlotsFarmBonusEndWidget"}}},
            {3, {.game = {"SlotsBonusFarmFlowerWidget"}, .endPage = {"SlotsFarmBonusEndWidget"}}},
        }};
    static const std::map<std::string_view, BonusRoomRow> rooms{
        {"casinofarm", farm},
        {"slotFarm", farm},
        {"casinoegypt",
         {.choose = Page{"SlotsEgyptChooseBonusWidget", true},
          .types = {{0, {.game = {"SlotsEgyptOldBonusWidget"}, .endPage = {"SlotsEgyptOldBonusEndWidget"}}},
                    {4,
                     {.game = {"SlotsBonusEgyptWidget"}, .endPage = {"SlotsEygptBonusEndWidget", true}}}}}},
        {"slotPirate", {.types = {{0, {.endPage = {"SlotsPirateBonusEndWidget"}}}}}},
        {"slotEt",
         {.types = {{0,
                     {.beginPage = Page{"SlotsEtBonusBeginWidget"}, .endPage = {"SlotsEtBonusEndWidget"}}}}}},
        {"slotCircus", {.types = {{0, {}}}}},
        {"slotSoccer",
         {.types = {{0,
                     {.game = {"SlotsSoccerBonusWidget"},
                      .beginPage = Page{"SlotsSoccerBonusBeginWidget"},
                      .endPage = {"SlotsSoccerBonusEndWidget"}}}}}},
    };
    return rooms;
}

// ---- pages of a room -------------------------------------------------------------------------------------

const std::map<std::string_view, SlotsRoomPages>& SlotsFeatureConfig() {
    static constexpr std::string_view farmStart = "SlotsFarmFreeSpinStartWidgetLocalized";
    static constexpr std::string_view farmEnd = "SlotsFarmFreeSpinEndWidgetLocalized";
    static const SlotsRoomPages farm{farmStart, farmEnd, "SlotsFarmFeatureEffect", "SlotsFarmLoadingWidget",
                                     "SlotsFarmPayTableWidget"};
    static const std::map<std::string_view, SlotsRoomPages> rooms{
        // Base
        {"casinofarm", farm},
        {"slotFarm", farm},
        {"casinoegypt",
         {farmStart, farmEnd, "SlotsEgyptFeatureEffect", "SlotsEgyptLoadingWidget",
          "SlotsEgyptPayTableWidget"}},
        {"slotEt",
         {.startPage = "SlotsEtFreeSpinStartWidget",
          .endPage = "SlotsEtFreeSpinEndWidget",
          .effect = "SlotsEtFeatureEffect",
          .payTable = "SlotsEtPayTableWidget"}},
        {"slotPirate", {farmStart, farmEnd, "SlotsPirateFeatureEffect"}},
        {"slotJungle", {farmStart, farmEnd}},
        {"slotSoccer",
         {.startPage = farmStart,
          .endPage = "SlotsSoccerFreeSpinEndWidgetLocalized",
          .payTable = "SlotsSoccerPayTableWidget"}},
        // Without a start page and with the common end page
        {"slotCowboy", {.payTable = "SlotsCowboyPayTableWidget"}},
        {"slotFairyland", {.payTable = "SlotsFairylandPayTableWidget"}},
        {"slotCircus", {}},
        {"slotToys", {}},
        {"slotEnchanted", {}},
        // Sticky
        {"slotPenguin",
         {farmStart, "SlotsPenguinFreeSpinEndWidget", "SlotsPenguinFeatureEffect",
          "SlotsPenguinLoadingWidget", "SlotsPenguinPayTableWidget"}},
        {"slotAladdin",
         {"SlotsAladdinFeatureStartWidget", "SlotsAladdinFreeSpinEndView", "SlotsAladdinFeatureEffect",
          "SlotsAladdinLoadingWidget", "SlotsAladdinPayTableWidget"}},
        {"slotRoma",
         {.startPage = "SlotsRomaFeatureStartWidgetLocalized",
          .endPage = farmEnd,
          .effect = "SlotsRomaFeatureEffect",
          .payTable = "SlotsRomaPayTableWidget"}},
        {"slotBoomBugs",
         {farmStart, farmEnd, "SlotsBoomBugsFeatureEffect", "SlotsBoomBugsLoadingWidget",
          "SlotsBoomBugsPayTableWidget"}},
        // Lion
        {"slotLion", {farmStart, farmEnd}},
        // Vampire
        {"slotVampire",
         {.startPage = "SlotsVampireFreespinStartWidget",
          .endPage = "SlotsVampireFreespinEndWidget",
          .payTable = "SlotsVampirePayTableWidget"}},
        // Adventure
        {"slotAdventure",
         {.startPage = "SlotsAdventureFreeSpinStartViewLocalized",
          .endPage = "SlotsAdventureFreeSpinEndViewLocalized",
          .loading = "SlotsAdventureLoadingWidget",
          .payTable = "SlotsAdventurePayTableWidget"}},
        {"slotJuicyBurger",
         {.startPage = "SlotsAdventureFreeSpinStartViewLocalized",
          .endPage = "SlotsAdventureFreeSpinEndViewLocalized",
          .loading = "SlotsAdventureLoadingWidget",
          .payTable = "SlotsAdventurePayTableWidget"}},
        {"slotCyberpunk",
         {.startPage = "SlotsCyberpunkFreeSpinStartViewLocalized",
          .endPage = "SlotsCyberpunkFreeSpinEndViewLocalized",
          .payTable = "SlotsCyberpunkPayTableWidget"}},
        // Kitten
        {"slotKitten",
         {.startPage = "SlotsKittenFreeSpinStartWidgetLocalized",
          .endPage = "SlotsKittenFreeSpinEndWidgetLocalized",
          .payTable = "SlotsKittenPayTableWidget"}},
        {"slotBear",
         {.startPage = "SlotsKittenFreeSpinStartWidgetLocalized",
          .endPage = "SlotsKittenFreeSpinEndWidgetLocalized",
          .payTable = "SlotsKittenPayTableWidget"}},
        // Panda
        {"slotPanda",
         {"SlotsPandaFreeSpinStartWidgetLocalized", "SlotsPandaFreeSpinEndWidgetLocalized",
          "SlotsPandaFeatureEffect", "SlotsPandaLoadingWidget", "SlotsPandaPayTableWidget"}},
        {"slotBBQ",
         {"SlotsBBQFreeSpinStartWidgetLocalized", "SlotsBBQFreeSpinEndWidgetLocalized",
          "SlotsBBQFeatureEffect", "SlotsPandaLoadingWidget", "SlotsBBQPayTableWidget"}},
        {"slotAndyroom",
         {"SlotsPandaFreeSpinStartWidgetLocalized", "SlotsPandaFreeSpinEndWidgetLocalized",
          "SlotsPandaFeatureEffect", "SlotsPandaLoadingWidget", "SlotsPandaPayTableWidget"}},
        // Prince
        {"slotPrince",
         {.startPage = "SlotsPrinceFreeSpinStartWidgetLocalized",
          .endPage = "SlotsPrinceFreeSpinEndWidgetLocalized",
          .effect = "SlotsPrinceFeatureEffect",
          .payTable = "SlotsPrincePayTableWidget"}},
        // FiveDragon
        {"slotDragon5",
         {.startPage = "SlotsFiveDragonFreeSpinStartViewLocalized",
          .endPage = "SlotsFiveDragonFreeSpinEndViewLocalized",
          .payTable = "SlotsFiveDragonPayTableWidget"}},
        {"slotBrazil",
         {.startPage = "SlotsBrazilFreeSpinStartWidgetLocalized",
          .endPage = "SlotsBrazilFreeSpinEndWidgetLocalized",
          .payTable = "SlotsBrazilPayTableWidget"}},
        // Camille
        {"slotCamille",
         {.startPage = "SlotsCamilleFreeSpinEnterView",
          .endPage = "SlotsCamilleFreeSpinEndView",
          .effect = "SlotsCamilleFeatureEffect",
          .payTable = "SlotsCamillePayTableWidget"}},
        {"slotZombie",
         {.startPage = "SlotsZombieFreeSpinEnterView",
          .endPage = "SlotsCamilleFreeSpinEndView",
          .effect = "SlotsZombieFeatureEffect",
          .payTable = "SlotsCamillePayTableWidget"}},
        // Town
        {"slotTown",
         {.startPage = "SlotsTownFreeSpinStartView",
          .endPage = "SlotsTownFreeSpinEndView",
          .effect = "SlotsTownFeatureEffect",
          .payTable = "SlotsTownPayTableWidget"}},
        // RoseQueen
        {"slotRose", {"SlotsRoseQueenFreeSpinEnterView", "SlotsRoseQueenFreeSpinEndView"}},
        {"slotJapan",
         {.startPage = "SlotsJapanFreeSpinEnterView",
          .endPage = "SlotsJapanFreeSpinEndView",
          .payTable = "SlotsJapanPayTableWidget"}},
        {"slotZeus",
         {.startPage = "SlotsZeusFreeSpinEnterView",
          .endPage = "SlotsZeusFreeSpinEndView",
          .payTable = "SlotsZeusPayTableWidget"}},
    };
    return rooms;
}

const SlotsRoomPages& pagesOfRoom(std::string_view room) {
    static const SlotsRoomPages defaults;
    const auto& rooms = SlotsFeatureConfig();
    const auto found = rooms.find(room);
    return found == rooms.end() ? defaults : found->second;
}

// ---- reels -----------------------------------------------------------------------------------------------

const ReelStrips& SlotsStripsForShow(int machineType) {
    // Only these types show strips before their first result: the others fill their reels by chance, or get
    // strips from the server on joining.
    static const std::map<int, ReelStrips> strips{
        {1,
         {{0, 4, 7, 2, 5, 8, 1, 3, 6, 0, 7, 4, 9, 2, 8, 5, 1, 6, 3, 7},
          {3, 8, 0, 6, 10, 4, 2, 7, 5, 11, 1, 8, 3, 9, 6, 0, 4, 7, 2, 5},
          {5, 1, 7, 4, 11, 6, 2, 8, 3, 10, 7, 5, 1, 9, 4, 6, 8, 2, 3, 7},
          {2, 6, 8, 0, 10, 5, 3, 7, 1, 11, 4, 6, 8, 9, 2, 0, 5, 7, 3, 1},
          {7, 3, 5, 0, 8, 2, 6, 4, 1, 7, 9, 5, 3, 8, 0, 6, 2, 4, 7, 1}}},
        {6,
         {{0, 5, 3, 7, 1, 6, 4, 8, 2, 5, 0, 7, 3, 6, 1, 8},
          {4, 7, 0, 6, 2, 8, 5, 1, 3, 7, 4, 6, 0, 8, 2, 5},
          {6, 2, 8, 4, 0, 7, 3, 5, 1, 6, 8, 2, 4, 7, 3, 5},
          {1, 8, 5, 3, 6, 0, 7, 2, 4, 8, 1, 5, 6, 3, 7, 0},
          {3, 6, 1, 8, 5, 2, 7, 0, 4, 6, 3, 8, 1, 5, 7, 2}}}};
    static const ReelStrips none;
    const auto found = strips.find(machineType);
    return found == strips.end() ? none : found->second;
}

std::vector<int> SlotsSpinTestValue(int machineType, std::string_view preset) {
    // The server knows these lists for every machine type and turns them into a fitting result.
    static const std::map<std::string_view, std::vector<int>> presets{
        {"bonus", {3, 3, 7, 3, 3}},        {"freespin", {1, 9, 6, 8, 1}},
        {"five", {30, 30, 30, 30, 30}},    {"big", {15, 15, 15, 15, 15}},
        {"mega", {0, 0, 0, 12, 12}},       {"none", {0, 0, 0, 0, 0}},
        {"jackpot", {50, 50, 50, 50, 50}}, {"levelup", {60, 60, 60, 60, 60}},
        {"feature", {70, 70, 70, 70, 70}},
    };
    const auto found = presets.find(preset);
    return found == presets.end() || !findMachineType(machineType) ? std::vector<int>{} : found->second;
}

}  // namespace slots
