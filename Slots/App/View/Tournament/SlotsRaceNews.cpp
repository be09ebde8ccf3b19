#include "Slots/App/View/Tournament/SlotsRaceNews.h"

#include <algorithm>

#include "Common/Prelude.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"
#include "host/scenes/HostScene.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

constexpr double LOOKS_EVERY = 0.2;
constexpr double PAUSE = 1;  // seconds of rest before it: pages of the hall itself come first

bool isQuietMoment() {
    const auto scene = std::dynamic_pointer_cast<host::HostScene>(Engine::get().director().runningScene());
    return scene && scene->isQuiet() && !host::ModalViewManager::sharedInstance().topWidget();
}

}  // namespace

SlotsRaceNews::SlotsRaceNews()
    : watch_(Engine::get().director().every(LOOKS_EVERY, [this](double dt) { watch(dt); })) {}

SlotsRaceNews::~SlotsRaceNews() {
    watch_.stop();
}

void SlotsRaceNews::watch(double dt) {
    quietFor_ = isQuietMoment() ? quietFor_ + dt : 0;
    if (quietFor_ >= PAUSE) tellNext();
}

const host::SlotsCurrentGameEndMessage* SlotsRaceNews::next() const {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (!player) return nullptr;
    const auto& ends = player->getEndedRaces();
    const auto found =
        std::ranges::find_if(ends, [this](const auto& end) { return !seen_.contains(end.roomName); });
    return found == ends.end() ? nullptr : &*found;
}

void SlotsRaceNews::tellNext() {
    if (const auto* end = next())
        host::ModalViewManager::sharedInstance().showWidget(
            create<SlotsTournamentCompletedRemind>(*end, "", ""));
}

void SlotsRaceNews::setSeen(const std::string& serverRoom) {
    if (seen_.insert(serverRoom).second) SlotsCommand().raceSeen(serverRoom);
}

}  // namespace slots
