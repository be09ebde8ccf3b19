#include "Slots/App/Controller/StateManager/SlotsUserHabit.h"

#include <cstdlib>

#include "Slots/App/AppContext.h"
#include "Slots/App/Edition.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

std::string key(const std::string& machine, const char* name) {
    return "Slots" + edition().userHabitKey(machine) + name;
}

std::string highRollerKey(const std::string& machine) {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getUserId() + ":" + edition().userHabitKey(machine) : "";
}

std::string joined(const std::vector<int>& values) {
    std::string text;
    for (const int value : values) text += (text.empty() ? "" : ",") + std::to_string(value);
    return text;
}

}  // namespace

bool SlotsUserHabit::isFirstVisit(const std::string& machine) {
    return Engine::get().store().getText(key(machine, "UserSprite")).empty();
}

void SlotsUserHabit::save(const std::string& machine) const {
    KeyValueStore& store = Engine::get().store();
    store.set(key(machine, "UserBet"), bet);
    store.set(key(machine, "UserLine"), lines);
    store.set(key(machine, "UserSprite"), joined(symbols));
    if (const std::string ownKey = highRollerKey(machine); !ownKey.empty()) store.set(ownKey, isHighRoller);
}

void SlotsUserHabit::load(const std::string& machine) {
    const KeyValueStore& store = Engine::get().store();
    bet = store.getInt(key(machine, "UserBet"), bet);
    lines = store.getInt(key(machine, "UserLine"), lines);
    if (const std::string text = store.getText(key(machine, "UserSprite")); !text.empty()) {
        symbols.clear();
        for (const std::string& symbol : split(text, ",")) symbols.push_back(std::atoi(symbol.c_str()));
    }
    if (const std::string ownKey = highRollerKey(machine); !ownKey.empty())
        isHighRoller = store.getBool(ownKey, isHighRoller);
}

}  // namespace slots
