#include "Slots/App/Controller/SlotsMachineConfig.h"

#include <algorithm>

#include "Slots/App/Controller/SlotsConfigFields.h"
#include "engine/base/Log.h"
#include "host/platform/LocalizeManager.h"

namespace slots {
namespace {

using SlotsConfigFields::childObject;
using SlotsConfigFields::MachineJson;
using SlotsConfigFields::readField;
using SlotsConfigFields::readPoint;

std::optional<std::vector<int>> readSymbols(const MachineJson& table, const char* key,
                                            std::optional<std::vector<int>> fallback = {}) {
    auto symbols = jsonValue(table, key, std::vector<int>());
    if (symbols.empty()) return fallback;
    return symbols;
}

// Returns a table in the player's language. The table's key "in" holds the differences by language, like
// {"y": 200, "in": {"es": {"y": 208}}}. If there are any, the result is built in `localizedCopy`.
const MachineJson& localizedObject(const MachineJson& table, MachineJson& localizedCopy) {
    if (!table.is_object() || !table.contains("in")) return table;
    const std::string language = host::LocalizeManager::sharedInstance().languageCode();
    localizedCopy = table;
    localizedCopy.merge_patch(childObject(childObject(table, "in"), language.c_str()));
    return localizedCopy;
}

std::optional<Point> readOptionalPoint(const MachineJson& page, const char* key) {
    return page.contains(key) ? std::optional(readPoint(page[key])) : std::nullopt;
}

PagePositions readPage(const MachineJson& table) {
    MachineJson localizedCopy;
    const MachineJson& page = localizedObject(table, localizedCopy);
    PagePositions places{readOptionalPoint(page, "title"), readOptionalPoint(page, "content1"),
                         readOptionalPoint(page, "content2"), readOptionalPoint(page, "content3")};
    readField(page, "button", places.button);
    readField(childObject(page, "button"), "scale", places.buttonScale);
    readField(page, "count", places.count);
    return places;
}

MachineJson readFile(const std::string& path) {
    const auto text = Engine::get().files().read(path);
    if (text) return parseJson(*text, path);
    Log::error("machine file not found: " + path);
    return nullptr;
}

// Returns a JSON null if the key is missing.
const MachineJson& valueAt(const MachineJson& table, const char* key) {
    static const MachineJson nothing;
    const auto found = table.find(key);
    return found == table.end() ? nothing : *found;
}

// Returns the machine's own table. If the value is the name of a table that machines share, reads that one
// into `shared` and returns it.
const MachineJson& readOwnOrShared(const MachineJson& table, const char* key, MachineJson& shared) {
    const MachineJson& own = valueAt(table, key);
    if (!own.is_string()) return own;
    return shared = readFile("Slots/SlotsCommon/" + own.get<std::string>() + ".json");
}

std::string resolvePicture(const std::string& name, const std::string& machine) {
    return name.starts_with("./") ? "Slots/" + machine + name.substr(1) : name;
}

std::vector<PayTablePicture> readPayTablePage(const MachineJson& list, const std::string& machine) {
    std::vector<PayTablePicture> page;
    if (!list.is_array()) return page;
    for (const MachineJson& table : list) {
        MachineJson localizedCopy;
        const MachineJson& entry = localizedObject(table, localizedCopy);
        PayTablePicture picture{.name = resolvePicture(jsonValue(entry, "picture", std::string()), machine),
                                .position = readPoint(entry)};
        readField(entry, "z", picture.z);
        readField(entry, "scale", picture.scale);
        readField(entry, "ofOwnBar", picture.ofOwnBar);
        page.push_back(std::move(picture));
    }
    return page;
}

std::vector<BetLine> readLines(const MachineJson& list) {
    std::vector<BetLine> lines;
    if (!list.is_array()) return lines;
    for (const MachineJson& entry : list) {
        BetLine line;
        line.pos = jsonValue(entry, "pos", std::vector<int>());
        readField(entry, "color", line.color);
        lines.push_back(std::move(line));
    }
    return lines;
}

std::vector<FreeSpinChoice> readChoices(const MachineJson& list) {
    std::vector<FreeSpinChoice> choices;
    if (!list.is_array()) return choices;
    for (const MachineJson& entry : list) {
        FreeSpinChoice choice;
        readField(entry, "spins", choice.spins);
        readField(entry, "multiplier", choice.multiplier);
        choices.push_back(choice);
    }
    return choices;
}

}  // namespace

std::string SlotsMachineConfig::fileOf(const std::string& machine) {
    return "Slots/" + machine + "/" + machine + ".json";
}

void SlotsMachineConfig::readConfig() {
    const MachineJson file = readFile(fileOf(machineName));
    const std::string extended = jsonValue(file, "extends", std::string());
    if (extended.empty()) return readMachineConfig(file);
    MachineJson whole = readFile(fileOf(extended));
    whole.merge_patch(file);
    readMachineConfig(whole);
}

void SlotsMachineConfig::readMachineConfig(const MachineJson& uiConfig) {
    if (!uiConfig.is_object()) return;
    readField(uiConfig, "MaxLine", spinMaxLine);
    readField(uiConfig, "BetLineList", betLineList);
    readField(uiConfig, "BetCreditList", betCreditList);
    readField(uiConfig, "BetCreditMult", betCreditMult);
    readField(uiConfig, "BonusBetSpins", bonusBetSpins);
    MachineJson shared;
    betLineConfig = readLines(readOwnOrShared(uiConfig, "LineConfig", shared));
    readField(uiConfig, "TableSortDesc", tableSortDesc);
    readReels(childObject(uiConfig, "SpinTable"));
    readField(uiConfig, "MapRewards", mapRewards);
    readField(uiConfig, "MapDragons", mapDragons);
    readField(uiConfig, "ChickenPrizes", chickenPrizes);
    readField(childObject(uiConfig, "Server"), "personalPrize", personalPrize);
    readField(childObject(uiConfig, "Server"), "freeSpins", freeSpins);
    readField(childObject(uiConfig, "Server"), "gifts", friendCounterValues);
    freeSpinChoices = readChoices(valueAt(uiConfig, "FreeSpinChoices"));
    readSymbolKinds(uiConfig);
    readPositions(uiConfig);
    readPages(uiConfig);
    room.read(childObject(uiConfig, "Room"));
}

void SlotsMachineConfig::readReels(const MachineJson& table) {
    readField(table, "Scale", tableScale);
    readField(table, "Position", spinItemPosition);
    readField(table, "ColumnCount", tableColumnCount);
    readField(table, "RowCount", tableRowCount);
    const MachineJson& element = childObject(table, "Element");
    readField(element, "count", spinItemCount);
    readField(element, "width", elementWidth);
    readField(element, "height", elementHeight);
    readField(element, "horizontalSpacing", elementMargin);
    readField(element, "verticalSpacing", elementVerticalMargin);
}

void SlotsMachineConfig::readSymbolKinds(const MachineJson& uiConfig) {
    readField(uiConfig, "ElementAnimationScript", elementAnimationScript);
    const auto readSpecialSymbol = [&](const char* key, int& id, int& frames, float& speed) {
        const MachineJson& element = childObject(uiConfig, key);
        readField(element, "id", id);
        readField(childObject(element, "AnimationFrame"), "count", frames);
        readField(childObject(element, "AnimationFrame"), "speed", speed);
    };
    readSpecialSymbol("WildElement", wildElementId, wildFrameCount, wildFrameSpeed);
    readSpecialSymbol("BonusElement", bonusElementId, bonusFrameCount, bonusFrameSpeed);
    readField(childObject(uiConfig, "BonusElement"), "showTime", bonusShowTime);
    readSpecialSymbol("ScatterElement", scatterElementId, scatterFrameCount, scatterFrameSpeed);
    readField(childObject(uiConfig, "ScatterElement"), "showTime", scatterShowTime);
    const MachineJson& celebration =
        childObject(childObject(uiConfig, "ScatterElement"), "SkeletalAnimation");
    readField(celebration, "scale", scatterScale);
    readField(celebration, "posY", scatterAnimationPosY);

    if (const auto list = uiConfig.find("ItemZOrder"); list != uiConfig.end() && list->is_array()) {
        for (const MachineJson& entry : *list) {
            spineItemZOrder.push_back({jsonValue(entry, "num", 0), jsonValue(entry, "zOrder", 0)});
        }
    }
    if (const auto list = uiConfig.find("SymbolShapes"); list != uiConfig.end() && list->is_array()) {
        for (const MachineJson& entry : *list) {
            symbolShapes.push_back({jsonValue(entry, "id", 0), std::max(jsonValue(entry, "cells", 1), 1)});
        }
    }
    readField(uiConfig, "SymbolSize", symbolSize);
    readField(uiConfig, "StickyWildLooks", stickyWildLooks);
    elementType = readSymbols(uiConfig, "ElementType");
    normalElementType = readSymbols(uiConfig, "NormalElementType", elementType);
    featureElementType = readSymbols(uiConfig, "FeatureElementType", elementType);
}

void SlotsMachineConfig::readPositions(const MachineJson& uiConfig) {
    readField(childObject(uiConfig, "LinePanel"), "Position", lineLayerPosition);
    readField(uiConfig, "ItemLinePos", itemLinePos);
    if (const MachineJson& lines = childObject(uiConfig, "LinesInWindow"); !lines.empty())
        linesInWindow = {readPoint(lines), jsonValue(lines, "scale", 1.0F)};
    readField(uiConfig, "TableBgPos", tableBgPos);
    readField(uiConfig, "TableFgPos", tableFgPos);
    readField(uiConfig, "TableMovePos", tableMovePos);
    readField(uiConfig, "ScriptAnimationPos", scriptAnimationPos);
    readField(uiConfig, "lineBoxPos", lineBoxPos);
    readField(uiConfig, "lineBoxColor", lineBoxColor);
    if (const MachineJson& caption = childObject(uiConfig, "lineBoxCaption"); !caption.empty()) {
        constexpr float FONT_SIZE = 28;
        lineBoxCaption = {jsonValue(caption, "picture", std::string()),
                          jsonValue(caption, "fontSize", FONT_SIZE), readPoint(caption)};
        readField(caption, "color", lineBoxCaption->color);
    }
    readField(uiConfig, "SeatsInColumn", seatsInColumn);
    const MachineJson& payTable = childObject(uiConfig, "PayTable");
    readField(payTable, "Position", payTablePosition);
    readField(payTable, "PageCount", payTablePageCount);
    const MachineJson& unit = childObject(payTable, "Unit");
    readField(unit, "page", payTableUnit.page);
    payTableUnit.position = readPoint(unit);
    for (const std::string& ground : jsonValue(payTable, "Grounds", std::vector<std::string>()))
        payTableBackgrounds.push_back(resolvePicture(ground, machineName));
    MachineJson shared;
    for (const MachineJson& page : readOwnOrShared(payTable, "Pages", shared))
        payTablePages.push_back(readPayTablePage(page, machineName));
    readField(payTable, "closeBtnPos", payTableClosePos);
    readField(payTable, "nextBtnPos", payTableNextPos);
    readField(payTable, "preBtnPos", payTablePrePos);
}

void SlotsMachineConfig::readPages(const MachineJson& uiConfig) {
    const MachineJson& gamble = childObject(uiConfig, "GambleGame");
    readField(gamble, "Position", gamblegamePosition);
    readField(gamble, "TitleColor", gamblegameTitleColor);
    const MachineJson& bonus = childObject(uiConfig, "BonusGame");
    readField(bonus, "SpinePos", spineBonusAnimationPos);
    readField(bonus, "ItemPosCenter", spineBonusSelectedPos);
    if (const auto places = bonus.find("ItemPos"); places != bonus.end() && places->is_array()) {
        for (const MachineJson& place : *places) spineBonusItemPos.push_back(readPoint(place));
    }
    const MachineJson& end = childObject(uiConfig, "FreeSpinEndConfig");
    readField(end, "WinLabelScale", freespinEndWinLabelScale);
    readField(end, "CountLabelScale", freespinEndCountLabelScale);
    const MachineJson& start = childObject(uiConfig, "FreeSpinStartConfig");
    readField(start, "SpineScale", freespinStartScale);
    readField(start, "SpineDeltaX", freespinStartPosX);
    readField(start, "SpineDeltaY", freespinStartPosY);
    readField(start, "StartBtnPosDelta", freespinStartbtnPosDelta);
    readField(start, "NumPosDelta", freespinStartNumPosDelta);
    bonusEndPagePos = readPage(childObject(uiConfig, "BonusEndPagePos"));
    freeSpinStartPagePos = readPage(childObject(uiConfig, "FreeSpinStartPagePos"));
    freeSpinEndPagePos = readPage(childObject(uiConfig, "FreeSpinEndPagePos"));
}

int SlotsMachineConfig::getRandomElement(int num, std::optional<bool> isFeature) const {
    const auto& symbols = !isFeature ? elementType : *isFeature ? featureElementType : normalElementType;
    const int kinds = symbols ? static_cast<int>(symbols->size()) : spinItemCount;
    if (kinds <= 0) {
        Log::errorOnce(machineName + ".json: no symbols are defined");
        return 0;
    }
    const int choice = num < 0 ? Engine::get().random().whole(0, kinds - 1) : num % kinds;
    return symbols ? (*symbols)[static_cast<std::size_t>(choice)] : choice;
}

SymbolShape SlotsMachineConfig::shapeOf(int id) const {
    const auto found = std::ranges::find(symbolShapes, id, &SymbolShape::id);
    return found == symbolShapes.end() ? SymbolShape{id} : *found;
}

bool SlotsMachineConfig::checkElement(int id) const {
    return id < spinItemCount && (!elementType || std::ranges::find(*elementType, id) != elementType->end());
}

}  // namespace slots
