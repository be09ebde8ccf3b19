#include "server/tournament/Tournament.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "server/machine/MachineRules.h"
#include "server/machine/PlayToEnd.h"
#include "server/room/BotPlayer.h"
#include "server/store/SavedValues.h"

namespace server {

namespace {

constexpr double LOOK_SOONEST = 1, LOOK_LATEST = 3;
constexpr double IN_TIME = 10;  // seconds before the end the others have played all their spins
constexpr double FIRST_MYSTERY = 90;
constexpr int LEVELS = 4;

}  // namespace

Race::Race(const RaceType& type, const Machine& machine, int level, Chips cost, double beginsAt,
           std::string room, World& world)
    : type_(&type),
      machine_(&machine),
      level_(level),
      cost_(cost),
      beginsAt_(beginsAt),
      endsAt_(beginsAt + race::LENGTH),
      room_(std::move(room)),
      credits_(race::credits(machine)) {
    std::set<std::string> taken{world.account.icon, world.account.nickname};
    for (int i = 1; i < race::PLAYERS; ++i) {
        rivals_.push_back({.player = inventPlayer(world.botRandom, taken),
                           .playsAt = beginsAt + world.botRandom.seconds(LOOK_SOONEST, LOOK_LATEST)});
        const Json& rival = rivals_.back().player;
        taken.insert({rival["icon"], rival["nickname"]});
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

void Race::offerMystery(Random& random) {
    const auto amount = [&] { return random.whole(4, 20) * race::stake(*machine_).total; };
    mystery_ += amount();
    for (Rival& rival : rivals_) rival.score += amount();
}

void Race::claimMystery() {
    addScore(std::exchange(mystery_, 0));
}

// The others keep pace with the player. Whoever takes his time, or leaves, is not waited for: at the end they
// have played all their spins, whatever he has done.
int Race::spinsBy(double now) const {
    const double time = std::max(1.0, endsAt_ - IN_TIME - beginsAt_);
    const int onTime = static_cast<int>(race::SPINS * std::clamp((now - beginsAt_) / time, 0.0, 1.0));
    return std::min(std::max(spins_, onTime), race::SPINS);
}

void Race::play(Rival& rival, Random& random) const {
    ++rival.spins;
    rival.score += playSpinOut(*machine_, race::stake(*machine_), random);
}

bool Race::tick(double now, Random& random) {
    const double until = std::min(now, endsAt_);
    if (std::ranges::none_of(rivals_, [until](const Rival& rival) { return rival.playsAt <= until; }))
        return false;  // most frames
    const auto before = order();
    for (Rival& rival : rivals_) {
        for (; rival.playsAt <= until; rival.playsAt += random.seconds(LOOK_SOONEST, LOOK_LATEST))
            if (rival.spins < spinsBy(rival.playsAt)) play(rival, random);
    }
    return order() != before;
}

bool Race::isDecided() const {
    return playedOut() && progress.bonusGames.empty() && mystery_ == 0 &&
           std::ranges::all_of(rivals_, [](const Rival& rival) { return rival.spins >= race::SPINS; });
}

void Race::finish(Random& random, Random& botRandom) {
    for (Rival& rival : rivals_)
        while (rival.spins < race::SPINS) play(rival, botRandom);
    claimMystery();
    settleWhatWaits(random);
}

void Race::settleWhatWaits(Random& random) {
    if (const Chips won = progress.playOut(*machine_, random)) addScore(won);
    reachLevels();  // no spin will tell of them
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

    auto prizes = type_->prizes(cost_);
    for (std::size_t i = 0; i < places.size(); ++i) {
        places[i].rank = static_cast<int>(i) + 1;
        places[i].prize = prizes[i];
        // Doing nothing must not win the prizes of the last ranks.
        bool lastRanks = type_->kind == RaceType::FirstAndLast && i >= places.size() / 2;
        if (places[i].self && lastRanks && spins_ < race::QUALIFYING_SPINS) places[i].prize = 0;
    }
    return places;
}

std::vector<Json> Race::rivals() const {
    std::vector<Json> records;
    for (const Rival& rival : rivals_) records.push_back(rival.player);
    return records;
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
                          {"spins", rival.spins},
                          {"playsAt", rival.playsAt}});
    return {{"type", type_->id},
            {"machine", machine_->id},
            {"level", level_},
            {"cost", cost_},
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
            {"mystery", mystery_}};
}

std::optional<Race> Race::fromJson(const Json& json, const Catalogue& catalogue) {
    Race race;
    race.type_ = race::findType(savedNumber(json, "type", 0, 100));
    race.machine_ = catalogue.find(savedNumber(json, "machine", std::int64_t{-1}, MOST_CHIPS));
    if (!race.type_ || !race.machine_ || !race.machine_->playable) return std::nullopt;
    race.level_ = savedNumber(json, "level", 0, race::LIMIT_LEVELS - 1);
    race.cost_ = savedChips(json, "cost", race.type_->costAt(race.level_));
    race.endsAt_ = saved(json, "endsAt", 0.0);
    race.beginsAt_ = saved(json, "beginsAt", race.endsAt_ - race::LENGTH);
    race.room_ = saved(json, "room", std::string());
    race.credits_ = savedChips(json, "credits");
    race.score_ = savedChips(json, "score");
    race.levelScore_ = savedChips(json, "levelScore");
    race.levelsReached_ = savedNumber(json, "levelsReached", 0, LEVELS);
    race.spins_ = savedNumber(json, "spins", 0, 1'000'000);
    race.nextMystery = saved(json, "nextMystery", 0.0);
    race.mystery_ = savedChips(json, "mystery");
    race.progress = Progress::fromJson(savedTable(json, "progress"));
    for (const Json& rival : savedList(json, "rivals"))
        race.rivals_.push_back({savedTable(rival, "player"), savedChips(rival, "score"),
                                savedNumber(rival, "spins", 0, race::SPINS), saved(rival, "playsAt", 0.0)});
    race.progress.fitTo(*race.machine_);
    return race.sound() ? std::optional(std::move(race)) : std::nullopt;
}

// Whatever a saved race says, its rivals must be able to play on to its end.
bool Race::sound() const {
    const auto plays = [this](const Rival& rival) {
        const auto isText = [&](const char* key) { return rival.player.value(key, Json()).is_string(); };
        return isText("userId") && isText("nickname") && isText("icon") &&
               rival.playsAt >= endsAt_ - race::LENGTH;
    };
    return endsAt_ > 0 && rivals_.size() + 1 == race::PLAYERS &&
           std::all_of(rivals_.begin(), rivals_.end(), plays);
}

}  // namespace server
