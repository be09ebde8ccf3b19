#include "Slots/App/Controller/SlotsCatalogueReader.h"

#include <cstdlib>

#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/SlotsConfig.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

const std::string CATALOGUE_FILE = "Casion_GameConfigDataFileName.json";

// Reads a number that the catalogue may contain as text.
std::int64_t number(const Json& table, const char* key, std::int64_t fallback) {
    const auto found = table.find(key);
    if (found == table.end()) return fallback;
    if (found->is_string()) return std::strtoll(found->get_ref<const std::string&>().c_str(), nullptr, 10);
    return found->is_number() ? found->get<std::int64_t>() : fallback;
}

int intNumber(const Json& table, const char* key, int fallback) {
    return static_cast<int>(number(table, key, fallback));
}

std::vector<Chips> numbers(const std::string& text, std::string_view separator) {
    std::vector<Chips> values;
    if (text.empty()) return values;
    for (const std::string& part : split(text, separator)) {
        values.push_back(std::strtoll(part.c_str(), nullptr, 10));
    }
    return values;
}

std::string readCatalogue() {
    const Files& files = Engine::get().files();
    const auto text = files.read(CATALOGUE_FILE);
    if (text && !text->empty()) return *text;
    return files.read("Config/" + CATALOGUE_FILE).value_or("");
}

void readDescription(const std::string& text, SlotsMachineInfo& info) {
    auto lines = split(text, "$$");
    lines.resize(3);
    info.descriptionLine1 = lines[0];
    info.descriptionLine2 = lines[1];
    info.descriptionLine3 = lines[2];
}

// Reads the machine's skin pack. Returns false if the machine has none.
bool readSkinPack(const Json& machine, const std::string& imageUrl, SlotsMachineInfo& info) {
    const auto packs = machine.find("resourceList");
    if (packs == machine.end() || !packs->is_array() || packs->empty()) return false;
    const Json& pack = packs->front();
    info.machineVersion = jsonValue(pack, "version", std::string());
    info.iconPath = imageUrl + jsonValue(pack, "icon", std::string());
    info.resourcePath = imageUrl + jsonValue(pack, "resource", std::string());
    info.resourceCount = intNumber(pack, "packageNum", 0);
    info.md5String = jsonValue(pack, "packageMd5", std::string());
    return true;
}

// Removes the two highest bets for new players with few chips.
std::vector<Chips> offeredBets(std::vector<Chips> bets) {
    constexpr int BEGINNER_LEVEL_LIMIT = 10;
    constexpr Chips LOW_CHIPS_LIMIT = 200'000;
    constexpr std::size_t HIDDEN_BETS = 2;
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const bool isPoorBeginner =
        player && player->getLevel() < BEGINNER_LEVEL_LIMIT && player->getChipsNumber() < LOW_CHIPS_LIMIT;
    if (isPoorBeginner && bets.size() > HIDDEN_BETS) bets.resize(bets.size() - HIDDEN_BETS);
    return bets;
}

SlotsMachineInfo readMachine(const Json& machine, const std::string& imageUrl) {
    SlotsMachineInfo info;
    info.machineId = number(machine, "id", 0);
    info.machineName = jsonValue(machine, "name", std::string());
    info.machineShowName = jsonValue(machine, "descName", std::string());
    info.unlockNeedCoin = number(machine, "unlockSpend", 0);
    info.unlockNeedLevel = intNumber(machine, "unlockLevel", 0);
    info.minBet = number(machine, "miniBet", 0);
    info.machineType = intNumber(machine, "type", 0);

    const int status = intNumber(machine, "status", 0);
    const bool hasType = SlotsMachineType::find(info.machineType);
    const bool hasSkin = readSkinPack(machine, imageUrl, info) || info.machineName == SLOTS_FARM_MODULE_NAME;
    if (status >= 1 && hasType) info.roomType = status;
    info.canPlay = info.roomType >= 1 && hasSkin;
    if (status >= 1 && !info.canPlay) {
        const std::string missing = hasType ? "\"resourceList\" is missing"
                                            : "unknown machine type " + std::to_string(info.machineType);
        Log::errorOnce(info.machineName + ": catalogue entry: " + missing +
                       ", the lobby cannot open the machine");
    }

    readDescription(jsonValue(machine, "desc", std::string()), info);
    info.highRollerUnlockLevel = intNumber(machine, "multipleUnlockLevel", -1);
    info.multipleValue = intNumber(machine, "multipleValue", -1);
    info.allBets = numbers(jsonValue(machine, "betOption", std::string()), ",");
    info.betOption = offeredBets(info.allBets);
    info.jackpotMinBetList = numbers(jsonValue(machine, "betConfig", std::string()), "-");
    info.jackpots = static_cast<int>(jsonValue(machine, "jackpots", Json::array()).size());
    info.orderNum1 = intNumber(machine, "orderNum", static_cast<int>(info.machineId));
    info.orderNum2 = intNumber(machine, "orderNum2", static_cast<int>(info.machineId));
    return info;
}

}  // namespace

bool isMachineCatalogueFetched() {
    return Engine::get().files().exists(CATALOGUE_FILE);
}

std::vector<SlotsMachineInfo> readMachineCatalogue() {
    const std::string text = readCatalogue();
    if (text.empty()) return {};
    const Json catalogue = parseJson(text, CATALOGUE_FILE);
    const Json slots = jsonValue(catalogue, "QVSlots", Json::object());
    const Json machines = jsonValue(slots, "machines", Json());
    if (!machines.is_array()) {
        if (!catalogue.is_null()) Log::error(CATALOGUE_FILE + ": \"machines\" of \"QVSlots\" is missing");
        return {};
    }
    const std::string imageUrl = jsonValue(catalogue, "imageUrl", std::string());
    std::vector<SlotsMachineInfo> list;
    for (const Json& machine : machines) {
        if (machine.is_object()) list.push_back(readMachine(machine, imageUrl));
    }
    return list;
}

}  // namespace slots
