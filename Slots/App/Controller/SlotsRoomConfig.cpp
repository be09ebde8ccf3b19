#include "Slots/App/Controller/SlotsRoomConfig.h"

#include <charconv>

#include "Slots/App/Controller/SlotsConfigFields.h"
#include "engine/base/Log.h"

namespace slots {
namespace {

using SlotsConfigFields::childObject;
using SlotsConfigFields::MachineJson;
using SlotsConfigFields::readField;

PagePlace parsePagePlace(const std::string& name) {
    static const std::map<std::string, PagePlace> places{{"overScreen", PagePlace::OverScreen},
                                                         {"overReels", PagePlace::OverReels},
                                                         {"underReels", PagePlace::UnderReels},
                                                         {"underTable", PagePlace::UnderTable}};
    const auto found = places.find(name);
    if (found != places.end()) return found->second;
    Log::errorOnce("unknown page place \"" + name + "\" in a machine file, using \"overScreen\"");
    return PagePlace::OverScreen;
}

// Reads "Class", or {"view": "Class", "place": "overReels"}.
void readPage(const MachineJson& table, const char* key, SlotsRoomPage& page) {
    const auto found = table.find(key);
    if (found == table.end()) return;
    if (found->is_string()) {
        page = {.view = found->get<std::string>()};
        return;
    }
    readField(*found, "view", page.view);
    if (found->contains("place")) page.place = parsePagePlace(jsonValue(*found, "place", std::string()));
}

// Reads "Class", or only the values that differ: {"view": "Class", "texts": {"title": "picture.png"},
// "countScale": 0.5 ...}.
void readFreeSpinPage(const MachineJson& room, const char* key, SlotsFreeSpinPage& page) {
    readField(room, key, page.view);
    const MachineJson& row = childObject(room, key);
    readField(row, "view", page.view);
    for (const auto& [place, picture] : jsonValue(row, "texts", std::map<std::string, std::string>()))
        page.texts[place] = picture;
    readField(row, "leftAligned", page.leftAligned);
    readField(row, "music", page.music);
    readField(row, "countScale", page.countScale);
    readField(row, "delay", page.delay);
    readField(row, "countingTime", page.countingTime);
    readField(row, "pops", page.pops);
    readField(row, "leaveTime", page.leaveTime);
}

SlotsBonusGamePages readBonusPages(const MachineJson& kind) {
    SlotsBonusGamePages pages;
    readPage(kind, "beginPage", pages.beginPage);
    readPage(kind, "game", pages.game);
    readPage(kind, "endPage", pages.endPage);
    return pages;
}

void readBonus(const MachineJson& bonus, SlotsBonusGameConfig& config) {
    readPage(bonus, "choose", config.choose);
    readField(bonus, "endMusic", config.endMusic);
    for (const auto& [key, kind] : childObject(bonus, "types").items()) {
        int number = 0;
        const auto end = std::from_chars(key.data(), key.data() + key.size(), number).ptr;
        if (end == key.data() + key.size() && kind.is_object()) config.types[number] = readBonusPages(kind);
    }
}

// Reads "name", or ["name", "name while the bet is too low"].
SlotsJackpotAnimation readAnimation(const MachineJson& figure, const char* key) {
    const std::string only = jsonValue(figure, key, std::string());
    if (!only.empty()) return {only, only};
    auto names = jsonValue(figure, key, std::vector<std::string>());
    names.resize(2);
    return {names[0], names[1]};
}

SlotsJackpotFigure readFigure(const MachineJson& json) {
    SlotsJackpotFigure figure;
    readField(json, "position", figure.position);
    readField(json, "labelPosition", figure.labelPosition);
    readField(json, "labelScale", figure.labelScale);
    figure.enter = readAnimation(json, "enter");
    figure.normal = readAnimation(json, "normal");
    figure.win = readAnimation(json, "win");
    return figure;
}

void readJackpots(const MachineJson& json, SlotsRoomJackpots& jackpots) {
    readField(json, "tipPosition", jackpots.tipPosition);
    const auto figures = json.find("figures");
    if (figures == json.end() || !figures->is_array()) return;
    for (const MachineJson& figure : *figures) {
        if (figure.is_object()) jackpots.figures.push_back(readFigure(figure));
    }
}

void readFriends(const MachineJson& json, SlotsRoomFriends& friends) {
    readField(json, "feastInReels", friends.feastInReels);
    readField(json, "panelOnRight", friends.panelOnRight);
    readField(json, "waveTogether", friends.waveTogether);
}

}  // namespace

SlotsFreeSpinPage SlotsFreeSpinPage::startDefaults() {
    return {.texts = {{"title", "Slots_freespin_end_title.png"},
                      {"content1", "Slots_freespin_end_content_1.png"},
                      {"content2", "Slots_freespin_end_content_2.png"},
                      {"button", "Slots_freespin_start_btn_text.png"}}};
}

// The text "content2" is left-aligned, as it introduces the number of free spins. The numbers in the names of
// its picture and that of "content3" are swapped.
SlotsFreeSpinPage SlotsFreeSpinPage::endDefaults() {
    return {.texts = {{"title", "Slots_freespin_end_title.png"},
                      {"content1", "Slots_freespin_end_content_1.png"},
                      {"content2", "Slots_freespin_end_content_3.png"},
                      {"content3", "Slots_freespin_end_content_2.png"},
                      {"button", "Slots_freespin_end_btn_text.png"}},
            .leftAligned = {"content2"},
            .countScale = 0.5F};
}

void SlotsRoomConfig::read(const MachineJson& room) {
    readField(room, "view", view);
    readFreeSpinPage(room, "startPage", startPage);
    readFreeSpinPage(room, "endPage", endPage);
    readField(room, "effect", effect);
    readField(room, "loading", loading);
    readField(room, "gambleGameBg", gambleGameBg);
    readPage(room, "payTable", payTable);
    readField(room, "bottomBar", bottomBar);
    readBonus(childObject(room, "bonus"), bonus);
    readJackpots(childObject(room, "jackpots"), jackpots);
    readFriends(childObject(room, "friends"), friends);
}

}  // namespace slots
