#include "server/machine/Catalogue.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <utility>

namespace server {

namespace {

std::vector<Chips> splitNumbers(const std::string& text, char separator) {
    std::vector<Chips> numbers;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);) numbers.push_back(std::stoll(part));
    return numbers;
}

Machine readEntry(const MachineJson& entry) {
    Machine machine;
    machine.id = entry.at("id");
    machine.name = entry.at("name");
    machine.type = entry.at("type");
    machine.status = entry.at("status");
    machine.unlockLevel = entry.at("unlockLevel");
    machine.unlockSpend = entry.at("unlockSpend");
    machine.betOptions = splitNumbers(entry.at("betOption"), ',');
    machine.multipleUnlockLevel = entry.value("multipleUnlockLevel", -1);
    machine.multipleValue = entry.value("multipleValue", -1);
    machine.jackpotMinBets = splitNumbers(entry.value("betConfig", ""), '-');
    machine.jackpotStarts = entry.value("jackpots", std::vector<Chips>());
    return machine;
}

// Returns the machine's name for error messages, even if the entry is invalid.
std::string nameOf(const MachineJson& entry) {
    const bool isNamed = entry.is_object() && entry.contains("name") && entry.at("name").is_string();
    return isNamed ? entry.at("name").get<std::string>() : "a machine without a name";
}

using KeyCounts = std::map<std::string, std::size_t>;

// Returns how many entries have each key.
KeyCounts countKeys(const MachineJson& list) {
    KeyCounts keyCounts;
    for (const MachineJson& entry : list)
        if (const auto* object = entry.get_ptr<const MachineJson::object_t*>())
            for (const auto& [key, value] : object->entries()) ++keyCounts[key];
    return keyCounts;
}

// Compares an entry with the others, since only the game knows some of the keys. A key that all others have
// is missing; a key that no other has is misspelt, unless the server reads it.
std::vector<std::string> findKeyErrors(const MachineJson& entry, const KeyCounts& keyCounts,
                                       std::size_t entries) {
    const auto& own = entry.get_ref<const MachineJson::object_t&>();
    std::vector<std::string> faults;
    for (const auto& [key, count] : keyCounts) {
        const bool isHere = own.entries().contains(key);
        if (!isHere && count + 1 == entries) faults.push_back('"' + key + "\" is missing");
        if (isHere && count == 1 && !own.isRead(key)) faults.push_back("unknown key \"" + key + '"');
    }
    return faults;
}

std::string machinePath(const std::string& assetsRoot, const std::string& name) {
    return assetsRoot + "/Slots/" + name + "/" + name + ".json";
}

}  // namespace

Catalogue::Catalogue(const std::string& assetsRoot) {
    readMachines(assetsRoot);
    readWorlds(assetsRoot);

    Machine tournament;
    tournament.name = "tournament";
    tournament.status = 1;
    machines_.push_back(tournament);

    for (Machine& machine : machines_) {
        std::string path = machinePath(assetsRoot, machine.name);
        if (machine.status < 1 && !std::filesystem::exists(path)) continue;
        if (auto fault = readMachineFile(path, machine); !fault.empty())
            errors_.push_back(machine.name + ".json: " + fault);
    }
    checkEntries();
}

void Catalogue::checkEntries() {
    std::set<int> ids;
    std::set<std::string> names;
    for (const Machine& machine : machines_) {
        if (!ids.insert(machine.id).second || !names.insert(machine.name).second)
            errors_.push_back(machine.name + ": catalogue entry: name or id is used twice");
        // Compares the numbers only if there are jackpots, as machines with treasure maps have minimum bets
        // without them.
        if (!machine.jackpotStarts.empty() && machine.jackpotStarts.size() != machine.jackpotMinBets.size())
            errors_.push_back(
                machine.name +
                ": catalogue entry: \"betConfig\" needs a minimum bet for each of the \"jackpots\"");
    }
}

void Catalogue::readMachines(const std::string& assetsRoot) {
    const std::string path = assetsRoot + "/Casion_GameConfigDataFileName.json";
    std::ifstream stream(path);
    if (!stream) {
        errors_.push_back("catalogue: cannot open " + path);
        return;
    }
    MachineJson list;
    try {
        // Moves the list, because copying would mark all its keys as read.
        list = std::move(MachineJson::parse(stream).at("QVSlots").at("machines"));
    } catch (const std::exception& error) {
        errors_.push_back("catalogue: cannot read " + path + ": " + errorMessageOf(error));
    }
    const KeyCounts keyCounts = countKeys(list);
    for (const MachineJson& entry : list) {
        try {
            machines_.push_back(readEntry(entry));
            for (const std::string& fault : findKeyErrors(entry, keyCounts, list.size()))
                errors_.push_back(nameOf(entry) + ": catalogue entry: " + fault);
        } catch (const std::exception& error) {
            // Creates the message before nameOf() is called, which changes the key that the message names.
            const std::string fault = errorMessageOf(error);
            errors_.push_back(nameOf(entry) + ": catalogue entry: " + fault);
        }
    }
}

void Catalogue::readWorlds(const std::string& assetsRoot) {
    try {
        std::ifstream stream(assetsRoot + "/SlotsTheme/Worlds.json");
        worlds_ = std::make_shared<ThemeWorlds>(Json::parse(stream));
    } catch (const std::exception& error) {
        errors_.push_back("Worlds.json: " + errorMessageOf(error));
        return;
    }
    for (Machine& machine : machines_) {
        machine.themeWorlds = worlds_;
        machine.themeUnlockLevels = worlds_->unlockLevels(machine.name);
        machine.vipLevel = worlds_->vipLevel(machine.name);
    }
}

const Machine* Catalogue::find(std::int64_t id) const {
    auto found =
        std::find_if(machines_.begin(), machines_.end(), [&](const Machine& m) { return m.id == id; });
    return found == machines_.end() ? nullptr : &*found;
}

const Machine* Catalogue::find(const std::string& name) const {
    auto found =
        std::find_if(machines_.begin(), machines_.end(), [&](const Machine& m) { return m.name == name; });
    return found == machines_.end() ? nullptr : &*found;
}

std::optional<int> Catalogue::findEdition(const std::string& name) const {
    if (name.empty()) return 0;
    const auto found = std::ranges::find(editions(), name);
    if (found == editions().end()) return std::nullopt;
    return static_cast<int>(found - editions().begin()) + 1;
}

}  // namespace server
