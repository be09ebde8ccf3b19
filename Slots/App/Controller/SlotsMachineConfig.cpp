#include "Slots/App/Controller/SlotsMachineConfig.h"

#include <algorithm>

#include "Slots/App/Controller/SlotsConfigFields.h"
#include "engine/base/Log.h"
#include "host/platform/LocalizeManager.h"

namespace slots {
namespace {

using SlotsConfigFields::child;
using SlotsConfigFields::MachineJson;
using SlotsConfigFields::readPoint;
using SlotsConfigFields::take;

std::optional<std::vector<int>> readSymbols(const MachineJson& table, const char* key,
                                            std::optional<std::vector<int>> fallback = {}) {
    auto symbols = jsonValue(table, key, std::vector<int>());
    if (symbols.empty()) return fallback;
    return symbols;
}

// A table as it is in the player's language: its key "in" says for each one what differs there, like
// {"y": 200, "in": {"es": {"y": 208}}}. Then it is put together in `spoken`.
const MachineJson& inOwnLanguage(const MachineJson& table, MachineJson& spoken) {
    if (!table.is_object() || !table.contains("in")) return table;
    const std::string language = host::LocalizeManager::sharedInstance().languageCode();
    spoken = table;
    spoken.merge_patch(child(child(table, "in"), language.c_str()));
    return spoken;
}

std::optional<Point> readPlace(const MachineJson& page, const char* key) {
    return page.contains(key) ? std::optional(readPoint(page[key])) : std::nullopt;
}

PagePositions readPage(const MachineJson& table) {
    MachineJson spoken;
    const MachineJson& page = inOwnLanguage(table, spoken);
    PagePositions places{readPlace(page, "title"), readPlace(page, "content1"), readPlace(page, "content2"),
                         readPlace(page, "content3")};
    take(page, "button", places.button);
    take(child(page, "button"), "scale", places.buttonScale);
    take(page, "count", places.count);
    return places;
}

MachineJson readFile(const std::string& path) {
    const auto text = Engine::get().files().read(path);
    if (text) return parseJson(*text, path);
    Log::error("there is no file " + path);
    return nullptr;
}

// Null where there is none.
const MachineJson& valueAt(const MachineJson& table, const char* key) {
    static const MachineJson nothing;
    const auto found = table.find(key);
    return found == table.end() ? nothing : *found;
}

// A table of the machine's own, or by name one that machines share: that is read into `shared`.
const MachineJson& readTable(const MachineJson& table, const char* key, MachineJson& shared) {
    const MachineJson& own = valueAt(table, key);
    if (!own.is_string()) return own;
    return shared = readFile("Slots/SlotsCommon/" + own.get<std::string>() + ".json");
}

std::string ownPicture(const std::string& name, const std::string& machine) {
    return name.starts_with("./") ? "Slots/" + machine + name.substr(1) : name;
}

std::vector<PayTablePicture> readPayTablePage(const MachineJson& list, const std::string& machine) {
    std::vector<PayTablePicture> page;
    if (!list.is_array()) return page;
    for (const MachineJson& table : list) {
        MachineJson spoken;
        const MachineJson& entry = inOwnLanguage(table, spoken);
        PayTablePicture picture{.name = ownPicture(jsonValue(entry, "picture", std::string()), machine),
                                .place = readPoint(entry)};
        take(entry, "z", picture.z);
        take(entry, "scale", picture.scale);
        take(entry, "ofOwnBar", picture.ofOwnBar);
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
        take(entry, "color", line.color);
        lines.push_back(std::move(line));
    }
    return lines;
}

std::vector<FreeSpinChoice> readChoices(const MachineJson& list) {
    std::vector<FreeSpinChoice> choices;
    if (!list.is_array()) return choices;
    for (const MachineJson& entry : list) {
        FreeSpinChoice choice;
        take(entry, "spins", choice.spins);
        take(entry, "multiplier", choice.multiplier);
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
    take(uiConfig, "MaxLine", spinMaxLine);
    take(uiConfig, "BetLineList", betLineList);
    take(uiConfig, "BetCreditList", betCreditList);
    take(uiConfig, "BetCreditMult", betCreditMult);
    take(uiConfig, "BonusBetSpins", bonusBetSpins);
    MachineJson shared;
    betLineConfig = readLines(readTable(uiConfig, "LineConfig", shared));
    take(uiConfig, "TableSortDesc", tableSortDesc);
    readReels(child(uiConfig, "SpinTable"));
    take(uiConfig, "MapRewards", mapRewards);
    take(uiConfig, "MapDragons", mapDragons);
    take(uiConfig, "ChickenPrizes", chickenPrizes);
    take(child(uiConfig, "Server"), "personalPrize", personalPrize);
    take(child(uiConfig, "Server"), "freeSpins", freeSpins);
    take(child(uiConfig, "Server"), "gifts", friendGifts);
    freeSpinChoices = readChoices(valueAt(uiConfig, "FreeSpinChoices"));
    readSymbolKinds(uiConfig);
    readPlaces(uiConfig);
    readPages(uiConfig);
    room.read(child(uiConfig, "Room"));
}

void SlotsMachineConfig::readReels(const MachineJson& table) {
    take(table, "Scale", tableScale);
    take(table, "Position", spinItemPosition);
    take(table, "ColumnCount", tableColumnCount);
    take(table, "RowCount", tableRowCount);
    const MachineJson& element = child(table, "Element");
    take(element, "count", spinItemCount);
    take(element, "width", elementWidth);
    take(element, "height", elementHeight);
    take(element, "horizontalSpacing", elementMargin);
    take(element, "verticalSpacing", elementVerticalMargin);
}

void SlotsMachineConfig::readSymbolKinds(const MachineJson& uiConfig) {
    take(uiConfig, "ElementAnimationScript", elementAnimationScript);
    const auto special = [&](const char* key, int& id, int& frames, float& speed) {
        const MachineJson& element = child(uiConfig, key);
        take(element, "id", id);
        take(child(element, "AnimationFrame"), "count", frames);
        take(child(element, "AnimationFrame"), "speed", speed);
    };
    special("WildElement", wildElementId, wildFrameCount, wildFrameSpeed);
    special("BonusElement", bonusElementId, bonusFrameCount, bonusFrameSpeed);
    take(child(uiConfig, "BonusElement"), "showTime", bonusShowTime);
    special("ScatterElement", scatterElementId, scatterFrameCount, scatterFrameSpeed);
    take(child(uiConfig, "ScatterElement"), "showTime", scatterShowTime);
    const MachineJson& celebration = child(child(uiConfig, "ScatterElement"), "SkeletalAnimation");
    take(celebration, "scale", scatterScale);
    take(celebration, "posY", scatterAnimationPosY);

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
    take(uiConfig, "SymbolSize", symbolSize);
    take(uiConfig, "StickyWildLooks", stickyWildLooks);
    elementType = readSymbols(uiConfig, "ElementType");
    normalElementType = readSymbols(uiConfig, "NormalElementType", elementType);
    featureElementType = readSymbols(uiConfig, "FeatureElementType", elementType);
}

void SlotsMachineConfig::readPlaces(const MachineJson& uiConfig) {
    take(child(uiConfig, "LinePanel"), "Position", lineLayerPosition);
    take(uiConfig, "ItemLinePos", itemLinePos);
    if (const MachineJson& lines = child(uiConfig, "LinesInWindow"); !lines.empty())
        linesInWindow = {readPoint(lines), jsonValue(lines, "scale", 1.0F)};
    take(uiConfig, "TableBgPos", tableBgPos);
    take(uiConfig, "TableFgPos", tableFgPos);
    take(uiConfig, "TableMovePos", tableMovePos);
    take(uiConfig, "ScriptAnimationPos", scriptAnimationPos);
    take(uiConfig, "lineBoxPos", lineBoxPos);
    take(uiConfig, "lineBoxColor", lineBoxColor);
    if (const MachineJson& caption = child(uiConfig, "lineBoxCaption"); !caption.empty()) {
        constexpr float FONT_SIZE = 28;
        lineBoxCaption = {jsonValue(caption, "picture", std::string()),
                          jsonValue(caption, "fontSize", FONT_SIZE), readPoint(caption)};
        take(caption, "color", lineBoxCaption->color);
    }
    take(uiConfig, "SeatsInColumn", seatsInColumn);
    const MachineJson& payTable = child(uiConfig, "PayTable");
    take(payTable, "Position", payTablePosition);
    take(payTable, "PageCount", payTablePageCount);
    const MachineJson& unit = child(payTable, "Unit");
    take(unit, "page", payTableUnit.page);
    payTableUnit.place = readPoint(unit);
    for (const std::string& ground : jsonValue(payTable, "Grounds", std::vector<std::string>()))
        payTableGrounds.push_back(ownPicture(ground, machineName));
    MachineJson shared;
    for (const MachineJson& page : readTable(payTable, "Pages", shared))
        payTablePages.push_back(readPayTablePage(page, machineName));
    take(payTable, "closeBtnPos", payTableClosePos);
    take(payTable, "nextBtnPos", payTableNextPos);
    take(payTable, "preBtnPos", payTablePrePos);
}

void SlotsMachineConfig::readPages(const MachineJson& uiConfig) {
    const MachineJson& gamble = child(uiConfig, "GambleGame");
    take(gamble, "Position", gamblegamePosition);
    take(gamble, "TitleColor", gamblegameTitleColor);
    const MachineJson& bonus = child(uiConfig, "BonusGame");
    take(bonus, "SpinePos", spineBonusAnimationPos);
    take(bonus, "ItemPosCenter", spineBonusSelectedPos);
    if (const auto places = bonus.find("ItemPos"); places != bonus.end() && places->is_array()) {
        for (const MachineJson& place : *places) spineBonusItemPos.push_back(readPoint(place));
    }
    const MachineJson& end = child(uiConfig, "FreeSpinEndConfig");
    take(end, "WinLabelScale", freespinEndWinLabelScale);
    take(end, "CountLabelScale", freespinEndCountLabelScale);
    const MachineJson& start = child(uiConfig, "FreeSpinStartConfig");
    take(start, "SpineScale", freespinStartScale);
    take(start, "SpineDeltaX", freespinStartPosX);
    take(start, "SpineDeltaY", freespinStartPosY);
    take(start, "StartBtnPosDelta", freespinStartbtnPosDelta);
    take(start, "NumPosDelta", freespinStartNumPosDelta);
    bonusEndPagePos = readPage(child(uiConfig, "BonusEndPagePos"));
    freeSpinStartPagePos = readPage(child(uiConfig, "FreeSpinStartPagePos"));
    freeSpinEndPagePos = readPage(child(uiConfig, "FreeSpinEndPagePos"));
}

int SlotsMachineConfig::getRandomElement(int num, std::optional<bool> isFeature) const {
    const auto& symbols = !isFeature ? elementType : *isFeature ? featureElementType : normalElementType;
    const int kinds = symbols ? static_cast<int>(symbols->size()) : spinItemCount;
    if (kinds <= 0) {
        Log::errorOnce("the machine \"" + machineName + "\" has no symbols");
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
