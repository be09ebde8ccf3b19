/*
 * Keeps the tournaments in entries_ and answers two commands from them. add() writes one entry per
 * finished race, list() pages through shortened copies and detail() returns the full places of one
 * race. The rising id "i" ties the two together, since an id from the list selects the detail or
 * the next page. endOf() searches the same entries by room name and takes the newest match.
 */
#include "server/race/RaceHistory.h"

#include <algorithm>

#include "server/store/Saved.h"

namespace server {

namespace {

constexpr std::size_t KEPT = 100, PAGE = 20;

}  // namespace

void RaceHistory::enter(CommandTable& table) {
    table.add("getracehistory", this, &RaceHistory::list);
    table.add("getracedetail", this, &RaceHistory::detail);
}

void RaceHistory::add(const Race& race, const std::vector<Race::Place>& result, double now) {
    Json places = Json::array();
    Json entry;
    for (const Race::Place& place : result) {
        places.push_back({{"u", place.userId},
                          {"n", place.nickname},
                          {"i", place.icon},
                          {"w", place.score},
                          {"o", place.rank},
                          {"b", place.prize}});
        if (!place.self) continue;
        // Replaces the whole entry, so the fields that are set after the loop must stay after it.
        entry = {{"o", place.rank}, {"b", place.prize}, {"w", place.score}};
        entry["end"] = {{"machineId", race.machine().id}, {"roomName", race.room()},
                        {"name", race.type().name},       {"score", place.score},
                        {"ranking", place.rank},          {"prize", place.prize},
                        {"credits", race.credits()}};
    }
    bool timeLimit = race.type().kind == RaceType::TimeLimit;
    // Counts on from the newest entry and not from the size, which stops at 100: with ids 38 to
    // 137 kept, the next one is 138.
    entry["i"] = entries_.empty() ? 1 : entries_.front()["i"].get<std::int64_t>() + 1;
    entry["ti"] = race.type().id;
    entry["mi"] = timeLimit ? race.level() : race.machine().id;
    entry["t"] = static_cast<std::int64_t>(now);
    entry["pc"] = result.size();
    entry["places"] = std::move(places);
    entries_.push_front(std::move(entry));
    if (entries_.size() > KEPT) entries_.pop_back();
}

Json RaceHistory::endOf(const std::string& room) const {
    for (const Json& entry : entries_)
        if (const Json& end = savedTable(entry, "end"); saved(end, "roomName", std::string()) == room)
            return end;
    return nullptr;
}

void RaceHistory::restore(const Json& json) {
    auto entries = json.get<std::deque<Json>>();
    // add(), list() and detail() read "i" without a check, so entries without an integer id or
    // without places are dropped here.
    std::erase_if(entries, [](const Json& entry) {
        return !entry.is_object() || !entry.value("i", Json()).is_number_integer() ||
               !entry.contains("places");
    });
    entries_ = std::move(entries);
}

Refusal RaceHistory::list(const Parameters& parameters, Reply& reply) {
    auto before = parameters.number("f", 0);
    Json page = Json::array();
    for (const Json& entry : entries_) {
        if (page.size() == PAGE) break;
        // Ids fall along the list, so "f" is the last id of the page before: after 137 to 118, f =
        // 118 gives 117 to 98.
        if (before > 0 && entry["i"] >= before) continue;
        page.push_back(entry);
        // Shortens the copy only; the stored entry keeps both fields for detail() and endOf().
        page.back().erase("places");
        page.back().erase("end");
    }
    reply.answer("getracehistory", {{"l", page}, {"p", PAGE}});
    return {};
}

Refusal RaceHistory::detail(const Parameters& parameters, Reply& reply) {
    auto id = parameters.number("i", 0);
    auto found =
        std::find_if(entries_.begin(), entries_.end(), [&](const Json& entry) { return entry["i"] == id; });
    if (found == entries_.end()) return {Error::BadParameter, "no such tournament"};
    reply.answer("getracedetail", {{"l", (*found)["places"]}});
    return {};
}

}  // namespace server
