/*
 * Writes extra log messages when certain screens are created, entered or left. The three hooks
 * look the node's class name up in one fixed table and stay silent for a class that has no row
 * there. A row also decides how the arrow is spaced and whether entry and exit are left out, so
 * supporting another screen takes a new row and no new code.
 */
#include "Slots/App/View/Base/SlotsScreenLog.h"

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include "Common/GameLog.h"
#include "engine/base/ClassName.h"
#include "engine/base/Log.h"

namespace slots {
namespace {

struct LoggedScreen {
    std::string_view name;
    const char* arrow;
    bool logsCreationOnly = false;
};
constexpr std::array SCREENS{
    LoggedScreen{"SlotsVampireGameView", "->"},
    LoggedScreen{"SlotsRoseQueenGameView", "->"},
    LoggedScreen{"SlotsJapanGameView", "->"},
    LoggedScreen{"SlotsZeusGameView", "->"},
    LoggedScreen{"SlotsFarmUserJackpotHelpWidget", "->", true},
    LoggedScreen{"SlotsScatterEffectWidget", " -> "},
    LoggedScreen{"SlotsAndyroomScatterEffectWidget", " -> "},
    LoggedScreen{"SlotsEygptBonusEndWidget", " -> "},
    LoggedScreen{"SlotsEtBonusBeginWidget", " -> "},
    LoggedScreen{"SlotsSoccerBonusWidget", " -> "},
    LoggedScreen{"SlotsEgyptOldBonusEndWidget", " -> ", true},
    LoggedScreen{"SlotsEtBonusEndWidget", " -> ", true},
    LoggedScreen{"SlotsPirateBonusEndWidget", " -> ", true},
};

// The dynamic type must match a row exactly: a class derived from a listed one needs its own row.
// While a base constructor runs, typeid still yields the base class.
const LoggedScreen* find(const Node& screen) {
    const auto found = std::ranges::find(SCREENS, engine::className(typeid(screen)), &LoggedScreen::name);
    return found == SCREENS.end() ? nullptr : &*found;
}

void write(const LoggedScreen& screen, const char* operation) {
    printAppStateMessage("{}{}{}", screen.name, screen.arrow, operation);
}

}  // namespace

void SlotsScreenLog::created(const Node& screen) {
    if (const auto* logged = find(screen)) write(*logged, "ctor()");
}

void SlotsScreenLog::entered(const Node& screen) {
    if (const auto* logged = find(screen); logged && !logged->logsCreationOnly) write(*logged, "onEnter()");
}

void SlotsScreenLog::left(const Node& screen) {
    if (const auto* logged = find(screen); logged && !logged->logsCreationOnly) write(*logged, "onExit()");
}

}  // namespace slots
