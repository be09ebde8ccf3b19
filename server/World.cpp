#include "server/World.h"

#include "server/machine/Crop.h"
#include "server/race/Race.h"
#include "server/store/SavedNumber.h"

namespace server {

Json Progress::toJson() const {
    Json games = Json::array();
    for (const BonusGame& game : bonusGames) games.push_back(game.toJson());
    return {{"series", series.toJson()}, {"bonusGames", games},      {"crop", crop},
            {"cropKind", cropKind},      {"cropStakes", cropStakes}, {"bought", bought}};
}

Progress Progress::fromJson(const Json& json) {
    Progress progress;
    progress.series = Series::fromJson(json.at("series"));
    for (const Json& game : json.at("bonusGames")) progress.bonusGames.push_back(BonusGame::fromJson(game));
    progress.crop = savedNumber(json, "crop", crop::RIPE);
    progress.cropKind = savedNumber(json, "cropKind", crop::KINDS - 1);
    progress.cropStakes = savedChips(json, "cropStakes");
    progress.bought = json.at("bought");
    return progress;
}

void Progress::fitTo(const Machine& machine) {
    if (series.stake.lines < 0 || series.stake.lines > static_cast<int>(machine.lines.size()))
        series.left = 0;
    if (machine.bonusGames.empty())
        std::erase_if(bonusGames, [](const BonusGame& game) { return !game.opened(); });
}

int World::unlockLevel(const Machine& machine, int edition) const {
    auto index = static_cast<std::size_t>(edition - 1);
    if (edition > 0 && index < machine.themeUnlockLevels.size()) return machine.themeUnlockLevels[index];
    return machine.unlockLevel;
}

bool World::unlocked(const Machine& machine) const {
    if (account.level >= unlockLevel(machine, account.edition)) return true;
    if (machine.vipLevel > 0 && account.vipLevel >= machine.vipLevel) return true;
    auto found = progress.find(machine.id);
    return found != progress.end() && found->second.bought;
}

Progress& World::seatProgress() {
    return seat->race ? seat->race->progress : progress[seat->machine->id];
}

void World::win(Chips amount) {
    if (seat->race) return seat->race->addScore(amount);
    account.credit(amount);
    seat->doubleUpLimit += amount;
}

void World::settleDoubleUp() {
    account.credit(doubleUp.stake);
    doubleUp = {};
}

Json World::toJson() const {
    Json machines = Json::object();
    for (const auto& [id, state] : progress) machines[std::to_string(id)] = state.toJson();
    return {{"account", account.toJson()}, {"machines", machines}, {"doubleUpStake", doubleUp.stake}};
}

void World::restore(const Json& json) {
    Account restored = Account::fromJson(json.at("account"));
    std::map<int, Progress> machines;
    for (const auto& [id, state] : json.at("machines").items()) {
        const int number = std::stoi(id);
        machines[number] = Progress::fromJson(state);
        const Machine* machine = catalogue.find(number);
        if (machine && machine->playable) machines[number].fitTo(*machine);
    }
    restored.credit(json.at("doubleUpStake").get<Chips>());
    // Only a file that could be read to its end replaces anything.
    account = std::move(restored);
    progress = std::move(machines);
    doubleUp = {};
}

}  // namespace server
