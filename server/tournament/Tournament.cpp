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

constexpr double MIN_SPIN_INTERVAL_SECONDS = 1, MAX_SPIN_INTERVAL_SECONDS = 3;
constexpr double RIVALS_DONE_SECONDS = 10;  // rivals finish this long before the end
constexpr double FIRST_MYSTERY_SECONDS = 90;
constexpr int SCORE_LEVELS = 4;

}  // namespace

Tournament::Tournament(const TournamentType& type, const Machine& machine, int level, Chips cost,
                       double beginsAt, std::string room, ServerState& state)
    : type_(&type),
      machine_(&machine),
      level_(level),
      cost_(cost),
      beginsAt_(beginsAt),
      endsAt_(beginsAt + tournament::DURATION_SECONDS),
      room_(std::move(room)) {
    std::set<std::string> taken{state.account.icon, state.account.nickname};
    for (int i = 1; i < tournament::PLAYERS; ++i) {
        rivals_.push_back({.player = createBotPlayer(state.botRandom, taken),
                           .nextSpinAt = beginsAt + state.botRandom.real(MIN_SPIN_INTERVAL_SECONDS,
                                                                         MAX_SPIN_INTERVAL_SECONDS)});
        const Json& rival = rivals_.back().player;
        taken.insert({rival["icon"], rival["nickname"]});
    }
    nextMysteryAt = beginsAt + FIRST_MYSTERY_SECONDS;
}

int Tournament::countLevels(Chips won) const {
    return static_cast<int>(std::min<Chips>(SCORE_LEVELS, 2 * won / tournament::neededScore(*machine_)));
}

Chips Tournament::sumAwards(int levels) const {
    return std::accumulate(type_->levelAwards.begin(), type_->levelAwards.begin() + levels, Chips{0});
}

std::vector<int> Tournament::awardNewLevels() {
    std::vector<int> reached;
    while (levelsReached_ < countLevels(levelScore_)) reached.push_back(++levelsReached_);
    return reached;
}

void Tournament::offerMystery(Random& random) {
    const auto amount = [&] { return random.whole(4, 20) * tournament::betOf(*machine_).total; };
    mystery_ += amount();
    for (Rival& rival : rivals_) rival.score += amount();
}

void Tournament::claimMystery() {
    addScore(std::exchange(mystery_, 0));
}

// Returns the number of spins that rivals should have played. They keep pace with the player, but always
// finish before the end, even if the player is slow or leaves.
int Tournament::expectedSpins(double now) const {
    const double time = std::max(1.0, endsAt_ - RIVALS_DONE_SECONDS - beginsAt_);
    const int onTime = static_cast<int>(tournament::SPINS * std::clamp((now - beginsAt_) / time, 0.0, 1.0));
    return std::min(std::max(spins_, onTime), tournament::SPINS);
}

void Tournament::play(Rival& rival, Random& random) const {
    ++rival.spins;
    rival.score += playSpinToEnd(*machine_, tournament::betOf(*machine_), random);
}

bool Tournament::tick(double now, Random& random) {
    const double until = std::min(now, endsAt_);
    if (std::ranges::none_of(rivals_, [until](const Rival& rival) { return rival.nextSpinAt <= until; }))
        return false;  // no rival spins in this tick
    const auto before = rankedUserIds();
    for (Rival& rival : rivals_) {
        for (; rival.nextSpinAt <= until;
             rival.nextSpinAt += random.real(MIN_SPIN_INTERVAL_SECONDS, MAX_SPIN_INTERVAL_SECONDS))
            if (rival.spins < expectedSpins(rival.nextSpinAt)) play(rival, random);
    }
    return rankedUserIds() != before;
}

bool Tournament::isDecided() const {
    return hasNoSpinsLeft() && progress.bonusGames.empty() && mystery_ == 0 &&
           std::ranges::all_of(rivals_, [](const Rival& rival) { return rival.spins >= tournament::SPINS; });
}

void Tournament::finish(Random& random, Random& botRandom) {
    for (Rival& rival : rivals_)
        while (rival.spins < tournament::SPINS) play(rival, botRandom);
    claimMystery();
    playPendingGames(random);
}

void Tournament::playPendingGames(Random& random) {
    if (const Chips won = progress.playPendingGames(*machine_, random)) addScore(won);
    awardNewLevels();  // here, as no spin response will report them
}

std::vector<std::string> Tournament::rankedUserIds() const {
    std::vector<std::string> ids;
    for (const RankingEntry& place : ranking({})) ids.push_back(place.self ? "" : place.userId);
    return ids;
}

std::vector<Tournament::RankingEntry> Tournament::ranking(const Account& player) const {
    std::vector<RankingEntry> places = {
        {std::to_string(player.userId), player.nickname, player.icon, score(), 0, 0, true}};
    for (const Rival& rival : rivals_)
        places.push_back({rival.player["userId"], rival.player["nickname"], rival.player["icon"],
                          rival.score + sumAwards(countLevels(rival.score)), 0, 0, false});
    std::stable_sort(places.begin(), places.end(),
                     [](const RankingEntry& a, const RankingEntry& b) { return a.score > b.score; });

    auto prizes = type_->prizes(cost_);
    for (std::size_t i = 0; i < places.size(); ++i) {
        places[i].rank = static_cast<int>(i) + 1;
        places[i].prize = prizes[i];
        // Whether the place is one of the last, which some tournaments reward too, but only for players who
        // have played enough spins.
        bool lastRanks = type_->kind == TournamentType::FirstAndLast && i >= places.size() / 2;
        if (places[i].self && lastRanks && spins_ < tournament::QUALIFYING_SPINS) places[i].prize = 0;
    }
    return places;
}

std::vector<Json> Tournament::rivals() const {
    std::vector<Json> records;
    for (const Rival& rival : rivals_) records.push_back(rival.player);
    return records;
}

Json Tournament::standing(const Account& player) const {
    auto describe = [](const RankingEntry& place) {
        return Json{{"u", place.userId},
                    {"n", place.nickname},
                    {"i", place.icon},
                    {"w", place.score},
                    {"o", place.rank}};
    };
    auto places = ranking(player);
    auto self =
        std::find_if(places.begin(), places.end(), [](const RankingEntry& place) { return place.self; });
    Json leaders = Json::array();
    for (std::size_t i = 0; i < 3; ++i) leaders.push_back(describe(places[i]));
    Json fields = {{"m", credits()}, {"w", score()}, {"lw", levelScore_}, {"o", self->rank}, {"l", leaders}};
    if (self != places.begin()) fields["pu"] = describe(*(self - 1));
    if (self + 1 != places.end()) fields["nu"] = describe(*(self + 1));
    return fields;
}

Json Tournament::toJson() const {
    Json rivals = Json::array();
    for (const Rival& rival : rivals_)
        rivals.push_back({{"player", rival.player},
                          {"score", rival.score},
                          {"spins", rival.spins},
                          {"playsAt", rival.nextSpinAt}});
    return {{"type", type_->id},
            {"machine", machine_->id},
            {"level", level_},
            {"cost", cost_},
            {"beginsAt", beginsAt_},
            {"endsAt", endsAt_},
            {"room", room_},
            {"levelScore", levelScore_},
            {"levelsReached", levelsReached_},
            {"spins", spins_},
            {"rivals", rivals},
            {"progress", progress.toJson()},
            {"nextMystery", nextMysteryAt},
            {"mystery", mystery_}};
}

std::optional<Tournament> Tournament::fromJson(const Json& json, const Catalogue& catalogue) {
    Tournament tournament;
    tournament.type_ = tournament::findType(savedNumber(json, "type", 0, 100));
    tournament.machine_ = catalogue.find(savedNumber(json, "machine", std::int64_t{-1}, MAX_CHIPS));
    if (!tournament.type_ || !tournament.machine_ || !tournament.machine_->isPlayable) return std::nullopt;
    tournament.level_ = savedNumber(json, "level", 0, tournament::TIME_LIMIT_LEVELS - 1);
    tournament.cost_ = savedChips(json, "cost", tournament.type_->costAt(tournament.level_));
    tournament.endsAt_ = saved(json, "endsAt", 0.0);
    tournament.beginsAt_ = saved(json, "beginsAt", tournament.endsAt_ - tournament::DURATION_SECONDS);
    tournament.room_ = saved(json, "room", std::string());
    tournament.levelScore_ = savedChips(json, "levelScore");
    tournament.levelsReached_ = savedNumber(json, "levelsReached", 0, SCORE_LEVELS);
    tournament.spins_ = savedNumber(json, "spins", 0, tournament::SPINS);
    tournament.nextMysteryAt = saved(json, "nextMystery", 0.0);
    tournament.mystery_ = savedChips(json, "mystery");
    tournament.progress = MachineProgress::fromJson(savedObject(json, "progress"));
    for (const Json& rival : savedArray(json, "rivals"))
        tournament.rivals_.push_back({savedObject(rival, "player"), savedChips(rival, "score"),
                                      savedNumber(rival, "spins", 0, tournament::SPINS),
                                      saved(rival, "playsAt", 0.0)});
    tournament.progress.adaptTo(*tournament.machine_);
    return tournament.isValid() ? std::optional(std::move(tournament)) : std::nullopt;
}

// Whether the rivals of a saved tournament are complete and can play to its end.
bool Tournament::isValid() const {
    const auto plays = [this](const Rival& rival) {
        const auto isText = [&](const char* key) { return rival.player.value(key, Json()).is_string(); };
        return isText("userId") && isText("nickname") && isText("icon") &&
               rival.nextSpinAt >= endsAt_ - tournament::DURATION_SECONDS;
    };
    return endsAt_ > 0 && rivals_.size() + 1 == tournament::PLAYERS &&
           std::all_of(rivals_.begin(), rivals_.end(), plays);
}

}  // namespace server
