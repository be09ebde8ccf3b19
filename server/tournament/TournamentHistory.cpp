/*
 * Keeps the results of finished tournaments as JSON, in the form in which the client receives
 * them. add() turns a final ranking into one entry at the front, and the two commands page through
 * the entries and show the places of one. endMessageOf() and standingOf() rebuild the closing
 * messages from an entry, which they find by room name. Ids fall from front to back, and paging
 * depends on that.
 */
#include "server/tournament/TournamentHistory.h"

#include <algorithm>

#include "server/store/SavedValues.h"

namespace server {

namespace {

constexpr std::size_t MAX_ENTRIES = 100, PAGE_SIZE = 20;

// The room is stored just inside the end message. This function serves as the key for both
// replacing and finding entries.
std::string roomOf(const Json& entry) {
    return saved(savedObject(entry, "end"), "roomName", std::string());
}

}  // namespace

void TournamentHistory::addCommands(CommandTable& table) {
    table.add("getracehistory", this, &TournamentHistory::list);
    table.add("getracedetail", this, &TournamentHistory::detail);
}

void TournamentHistory::add(const Tournament& tournament,
                            const std::vector<Tournament::RankingEntry>& ranking, double now) {
    const bool timeLimit = tournament.type().kind == TournamentType::TimeLimit;
    Json places = Json::array();
    Json entry;
    for (const Tournament::RankingEntry& place : ranking) {
        places.push_back({{"u", place.userId},
                          {"n", place.nickname},
                          {"i", place.icon},
                          {"w", place.score},
                          {"o", place.rank},
                          {"b", place.prize}});
        // All players go into `places`, but the entry itself describes the player's own result.
        // The assignment below replaces the whole object, so the fields common to the tournament
        // are added after the loop.
        if (!place.self) continue;
        entry = {{"o", place.rank}, {"b", place.prize}, {"w", place.score}};
        entry["end"] = {{"machineId", tournament.machine().id},
                        {"roomName", tournament.room()},
                        {"name", tournament.type().name},
                        {"score", place.score},
                        {"ranking", place.rank},
                        {"prize", place.prize},
                        {"credits", tournament.credits()},
                        {"levelScore", tournament.levelScore()}};
        if (timeLimit) entry["end"]["level"] = tournament.level();
    }
    // Replaces an earlier entry of the same tournament. There is one if the program ended after saving the
    // history, but before saving the account: then the tournament has ended a second time.
    std::erase_if(entries_, [&](const Json& known) { return roomOf(known) == tournament.room(); });
    // Continues from the newest entry, so ids rise without a separate counter. It must follow the
    // removal above: if entry 7 was replaced and 6 is now in front, the new entry is 7 again.
    entry["i"] = entries_.empty() ? 1 : entries_.front()["i"].get<std::int64_t>() + 1;
    entry["ti"] = tournament.type().id;
    // Holds the level instead of the machine id for the time-limit kind.
    entry["mi"] = timeLimit ? tournament.level() : tournament.machine().id;
    entry["t"] = static_cast<std::int64_t>(now);
    entry["pc"] = ranking.size();
    entry["places"] = std::move(places);
    entries_.push_front(std::move(entry));
    if (entries_.size() > MAX_ENTRIES) entries_.pop_back();
    hasChanged_ = true;
}

// Returns a reference to a static null value if there is no match, so callers can keep the
// reference either way.
const Json& TournamentHistory::findEntry(const std::string& room) const {
    static const Json none;
    const auto found = std::ranges::find(entries_, room, roomOf);
    return found == entries_.end() ? none : *found;
}

Json TournamentHistory::endMessageOf(const std::string& room) const {
    const Json& entry = findEntry(room);
    return entry.is_null() ? entry : savedObject(entry, "end");
}

// `places` must be in ranking order. "pu" and "nu" are the neighbours above and below: rank 2
// gives places[0] and places[2]. Rank 1 has no "pu", and the last rank has no "nu".
Json TournamentHistory::standingOf(const std::string& room) const {
    constexpr std::size_t LEADERS = 3;
    const Json& entry = findEntry(room);
    const Json& end = savedObject(entry, "end");
    const Json& places = savedArray(entry, "places");
    // The number of places is passed as the limit, because the rank from the saved file is used as
    // an index below.
    const auto rank = savedNumber(end, "ranking", std::size_t{0}, places.size());
    Json leaders = Json::array();
    for (std::size_t i = 0; i < std::min(LEADERS, places.size()); ++i) leaders.push_back(places[i]);
    Json fields = {{"m", savedChips(end, "credits")},
                   {"w", savedChips(end, "score")},
                   {"lw", savedChips(end, "levelScore")},
                   {"o", rank},
                   {"l", leaders}};
    if (rank > 1) fields["pu"] = places[rank - 2];
    if (rank > 0 && rank < places.size()) fields["nu"] = places[rank];
    return fields;
}

void TournamentHistory::restore(const Json& json, const Json& older) {
    auto entries = (json.is_array() ? json : older).get<std::deque<Json>>();
    // The other methods read "i" and "places" without checks, so entries that lack them must not
    // get in.
    std::erase_if(entries, [](const Json& entry) {
        return !entry.is_object() || !entry.value("i", Json()).is_number_integer() ||
               !entry.contains("places");
    });
    entries_ = std::move(entries);
    // Marks a history taken from `older` as changed, so that it gets saved in its new place.
    hasChanged_ = !json.is_array() && !entries_.empty();
}

CommandError TournamentHistory::list(const Parameters& parameters, Reply& reply) {
    auto before = parameters.number("f", 0);
    Json page = Json::array();
    for (const Json& entry : entries_) {
        if (page.size() == PAGE_SIZE) break;
        // "f" is the lowest id that the client has, and 0 asks for the newest page. With ids 45 to
        // 1, the first page ends at 26, and "f" 26 then gives 25 to 6.
        if (before > 0 && entry["i"] >= before) continue;
        page.push_back(entry);
        // Removes the large parts from the copy in the page; the stored entry keeps them for
        // detail().
        page.back().erase("places");
        page.back().erase("end");
    }
    reply.response("getracehistory", {{"l", page}, {"p", PAGE_SIZE}});
    return {};
}

CommandError TournamentHistory::detail(const Parameters& parameters, Reply& reply) {
    auto id = parameters.number("i", 0);
    auto found =
        std::find_if(entries_.begin(), entries_.end(), [&](const Json& entry) { return entry["i"] == id; });
    if (found == entries_.end()) return {ErrorCode::BadParameter, "no such tournament"};
    reply.response("getracedetail", {{"l", (*found)["places"]}});
    return {};
}

}  // namespace server
