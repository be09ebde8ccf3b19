#include "host/HostEvents.h"

#include <functional>
#include <unordered_map>

#include "engine/base/Json.h"
#include "host/HostContext.h"

namespace host {

namespace {

using engine::jsonValue;
using PostFunction = std::function<void(const Json&)>;

// Returns a function that posts an event without a payload.
template <class Event>
PostFunction postWithoutPayload() {
    return [](const Json&) { events().post(Event{}); };
}

template <class Event, class Read>
PostFunction postWithPayload(Read read) {
    return [read](const Json& payload) { events().post<Event>(read(payload)); };
}

SlotsCurrentGameEndMessage readGameEnd(const Json& payload) {
    return {jsonValue<std::int64_t>(payload, "machineId", 0),
            jsonValue<std::string>(payload, "roomName", ""),
            jsonValue<std::string>(payload, "name", ""),
            jsonValue<std::int64_t>(payload, "score", 0),
            jsonValue(payload, "ranking", 0),
            jsonValue<Chips>(payload, "prize", 0),
            payload.contains("level") ? std::optional(jsonValue<std::int64_t>(payload, "level", 0))
                                      : std::nullopt};
}

const std::unordered_map<std::string, PostFunction>& postsByName() {
    static const std::unordered_map<std::string, PostFunction> posts = {
        {"SlotsReceiveJackpot", postWithPayload<SlotsReceiveJackpot>([](const Json& p) {
             return SlotsReceiveJackpot{idText(p, "userId"),
                                        jsonValue<std::string>(p, "nickName", ""),
                                        jsonValue<std::string>(p, "icon", ""),
                                        jsonValue<std::int64_t>(p, "machineId", 0),
                                        jsonValue<Chips>(p, "jackpotWin", 0),
                                        jsonValue(p, "jackpotLevel", 0)};
         })},
        {"BankruptBonusCallbackMessage", postWithPayload<BankruptBonusCallbackMessage>([](const Json& p) {
             return BankruptBonusCallbackMessage{jsonValue(p, "isGet", false),
                                                 jsonValue<Chips>(p, "bonus", 0), jsonValue(p, "count", 0),
                                                 jsonValue(p, "remain_times", 0)};
         })},
        {"BuyGiftInGameMessage", postWithPayload<BuyGiftInGameMessage>([](const Json& p) {
             return BuyGiftInGameMessage{jsonValue<std::int64_t>(p, "from_id", 0),
                                         jsonValue(p, "to_id_list", std::vector<std::int64_t>{}),
                                         jsonValue<std::int64_t>(p, "gift_id", 0)};
         })},
        {"SlotsCurrentGameEndMessage", postWithPayload<SlotsCurrentGameEndMessage>(readGameEnd)},
        {"SlotsNewTournamentEndMessage", postWithPayload<SlotsNewTournamentEndMessage>([](const Json& p) {
             return SlotsNewTournamentEndMessage{jsonValue<std::int64_t>(p, "machineId", 0),
                                                 jsonValue<std::string>(p, "name", "")};
         })},
        {"GetSpecialBonusTimeFromServerMessage",
         postWithPayload<GetSpecialBonusTimeFromServerMessage>([](const Json& p) {
             return GetSpecialBonusTimeFromServerMessage{jsonValue(p, "time", 0),
                                                         jsonValue<Chips>(p, "bonus", 0)};
         })},
        {"GetSpecialBonusMessage", postWithPayload<GetSpecialBonusMessage>([](const Json& p) {
             return GetSpecialBonusMessage{jsonValue(p, "time", 0), jsonValue<Chips>(p, "nbonus", 0)};
         })},
        {"DailyWheelCallbackMessage", postWithPayload<DailyWheelCallbackMessage>([](const Json& p) {
             return DailyWheelCallbackMessage{jsonValue(p, "index", 0), jsonValue<Chips>(p, "bonus", 0)};
         })},
        {"VungleMessageInScript", postWithPayload<VungleMessageInScript>([](const Json& p) {
             return VungleMessageInScript{jsonValue(p, "code", 0), jsonValue(p, "bonuspos", 0),
                                          jsonValue<Chips>(p, "bonusnum", 0),
                                          jsonValue(p, "playInterval", 0)};
         })},
        {"UserVipExchangeCallbackMessage", postWithoutPayload<UserVipExchangeCallbackMessage>()},
        {"GameNotSavedMessage", postWithoutPayload<GameNotSavedMessage>()},
        {"UpdateFestivalGiftMessage", postWithoutPayload<UpdateFestivalGiftMessage>()},
        {"GetFestivalGiftsMessage", postWithoutPayload<GetFestivalGiftsMessage>()},
    };
    return posts;
}

}  // namespace

engine::MessageHub& events() {
    return HostContext::get().events();
}

bool postNamedEvent(const std::string& name, const Json& payload) {
    auto found = postsByName().find(name);
    if (found == postsByName().end()) return false;
    found->second(payload);
    return true;
}

}  // namespace host
