#include "server/race/Race.h"

#include <algorithm>
#include <numeric>

#include "server/machine/MachineRules.h"
#include "server/room/Names.h"
#include "server/store/Saved.h"

namespace server {

namespace {

constexpr double STEP_SOONEST = 3, STEP_LATEST = 6;
constexpr double USUAL_PACE = 4.25;  // seconds from spin to spin of a player who wastes no time
constexpr double FIRST_MYSTERY = 90;
constexpr int LEVELS = 4;
constexpr Chips LEAST_SKILL = 2, MOST_SKILL = 7;  // stakes
constexpr Chips SCORE_STEP = 5;                   // scores end in 0 or 5

}  // namespace

Race::Race(const RaceType& type, const Machine& machine, int level, double beginsAt, double endsAt,
           std::string room, Random& random)
    : type_(&type),
      machine_(&machine),
      level_(level),
      beginsAt_(beginsAt),
      endsAt_(endsAt),
      room_(std::move(room)),
      credits_(race::credits(machine)) {
    for (int i = 1; i < race::PLAYERS; ++i) {
        Chips skill = random.between(LEAST_SKILL, MOST_SKILL) * race::stake(machine);
        rivals_.push_back(
            {inventPlayer(random), 0, skill, beginsAt + random.seconds(STEP_SOONEST, STEP_LATEST)});
    }
    nextMystery = beginsAt + FIRST_MYSTERY;
}

void Race::takeStake(Chips stake) {
    credits_ -= stake;
    ++spins_;
}

void Race::addScore(Chips amount) {
    score_ += amount;
    levelScore_ += amount;
    statusDue = true;
}

int Race::levelsAt(Chips won) const {
    return static_cast<int>(std::min<Chips>(LEVELS, 2 * won / race::neededScore(*machine_)));
}

Chips Race::awards(int levels) const {
    return std::accumulate(type_->levelAwards.begin(), type_->levelAwards.begin() + levels, Chips{0});
}

std::vector<int> Race::reachLevels() {
    std::vector<int> reached;
    const Chips before = awards(levelsReached_);
    while (levelsReached_ < levelsAt(levelScore_)) reached.push_back(++levelsReached_);
    score_ += awards(levelsReached_) - before;
    return reached;
}

// The others take it easier when the player does, who may let the machine spin by itself. Whoever only waits
// is left behind all the same.
double Race::pace(double now) const {
    const double usualSpins = (now - beginsAt_) / USUAL_PACE;
    return usualSpins < 1 ? 1 : std::clamp(spins_ / usualSpins, 0.5, 1.0);
}

bool Race::tick(double now, Random& random) {
    const double until = std::min(now, endsAt_);
    if (std::ranges::none_of(rivals_, [until](const Rival& rival) { return rival.playsAt <= until; }))
        return false;  // most frames
    const auto before = order();
    const double luck = 0.4 * pace(until);
    for (Rival& rival : rivals_) {
        while (rival.playsAt <= until) {
            rival.playsAt += random.seconds(STEP_SOONEST, STEP_LATEST);
            if (random.chance(luck)) rival.score += random.between(1, rival.skill / SCORE_STEP) * SCORE_STEP;
        }
    }
    return order() != before;
}

std::vector<std::string> Race::order() const {
    std::vector<std::string> ids;
    for (const Place& place : result({})) ids.push_back(place.self ? "" : place.userId);
    return ids;
}

std::vector<Race::Place> Race::result(const Account& player) const {
    std::vector<Place> places = {
        {std::to_string(player.userId), player.nickname, player.icon, score_, 0, 0, true}};
    for (const Rival& rival : rivals_)
        places.push_back({rival.player["userId"], rival.player["nickname"], rival.player["icon"],
                          rival.score + awards(levelsAt(rival.score)), 0, 0, false});
    std::stable_sort(places.begin(), places.end(),
                     [](const Place& a, const Place& b) { return a.score > b.score; });

    auto prizes = type_->prizes(cost());
    for (std::size_t i = 0; i < places.size(); ++i) {
        places[i].rank = static_cast<int>(i) + 1;
        places[i].prize = prizes[i];
        // Doing nothing must not win the prizes of the last ranks.
        bool lastRanks = type_->kind == RaceType::FirstAndLast && i >= places.size() / 2;
        if (places[i].self && lastRanks && spins_ < race::QUALIFYING_SPINS) places[i].prize = 0;
    }
    return places;
}

Json Race::standing(const Account& player) const {
    auto describe = [](const Place& place) {
        return Json{{"u", place.userId},
                    {"n", place.nickname},
                    {"i", place.icon},
                    {"w", place.score},
                    {"o", place.rank}};
    };
    auto places = result(player);
    auto self = std::find_if(places.begin(), places.end(), [](const Place& place) { return place.self; });
    Json leaders = Json::array();
    for (std::size_t i = 0; i < 3; ++i) leaders.push_back(describe(places[i]));
    Json fields = {{"m", credits_}, {"w", score_}, {"lw", levelScore_}, {"o", self->rank}, {"l", leaders}};
    if (self != places.begin()) fields["pu"] = describe(*(self - 1));
    if (self + 1 != places.end()) fields["nu"] = describe(*(self + 1));
    return fields;
}

Json Race::toJson() const {
    Json rivals = Json::array();
    for (const Rival& rival : rivals_)
        rivals.push_back({{"player", rival.player},
                          {"score", rival.score},
                          {"skill", rival.skill},
                          {"playsAt", rival.playsAt}});
    return {{"type", type_->id},
            {"machine", machine_->id},
            {"level", level_},
            {"beginsAt", beginsAt_},
            {"endsAt", endsAt_},
            {"room", room_},
            {"credits", credits_},
            {"score", score_},
            {"levelScore", levelScore_},
            {"levelsReached", levelsReached_},
            {"spins", spins_},
            {"rivals", rivals},
            {"progress", progress.toJson()},
            {"nextMystery", nextMystery},
            {"mystery", mystery}};
}

std::optional<Race> Race::fromJson(const Json& json, const Catalogue& catalogue) {
    Race race;
    race.type_ = race::findType(savedNumber(json, "type", 0, 100));
    race.machine_ = catalogue.find(savedNumber(json, "machine", std::int64_t{-1}, MOST_CHIPS));
    if (!race.type_ || !race.machine_ || !race.machine_->playable) return std::nullopt;
    race.level_ = savedNumber(json, "level", 0, race::LIMIT_LEVELS - 1);
    race.endsAt_ = saved(json, "endsAt", 0.0);
    race.beginsAt_ = saved(json, "beginsAt", race.endsAt_ - race::LENGTH);
    race.room_ = saved(json, "room", std::string());
    race.credits_ = savedChips(json, "credits");
    race.score_ = savedChips(json, "score");
    race.levelScore_ = savedChips(json, "levelScore");
    race.levelsReached_ = savedNumber(json, "levelsReached", 0, LEVELS);
    race.spins_ = savedNumber(json, "spins", 0, 1'000'000);
    race.nextMystery = saved(json, "nextMystery", 0.0);
    race.mystery = savedChips(json, "mystery");
    race.progress = Progress::fromJson(savedTable(json, "progress"));
    for (const Json& rival : savedList(json, "rivals"))
        race.rivals_.push_back({savedTable(rival, "player"), savedChips(rival, "score"),
                                savedChips(rival, "skill"), saved(rival, "playsAt", 0.0)});
    race.progress.fitTo(*race.machine_);
    return race.sound() ? std::optional(std::move(race)) : std::nullopt;
}

// Whatever a saved race says, its rivals must be able to play on to its end.
bool Race::sound() const {
    const auto plays = [this](const Rival& rival) {
        const auto isText = [&](const char* key) { return rival.player.value(key, Json()).is_string(); };
        return isText("userId") && isText("nickname") && isText("icon") && rival.skill >= SCORE_STEP &&
               rival.playsAt >= endsAt_ - race::LENGTH;
    };
    return endsAt_ > 0 && rivals_.size() + 1 == race::PLAYERS &&
           std::all_of(rivals_.begin(), rivals_.end(), plays);
}

}  // namespace server
