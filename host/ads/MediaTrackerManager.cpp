#include "host/ads/MediaTrackerManager.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "host/view/RXPromptView.h"

namespace host {
namespace {
constexpr const char* INSTALLED = "HostOfferWall";
}

bool MediaTrackerManager::isInstalled() {
    return engine::Engine::get().store().getBool(INSTALLED);
}

void MediaTrackerManager::setInstalled(bool isInstalled) {
    engine::Engine::get().store().set(INSTALLED, isInstalled);
}

void MediaTrackerManager::showMediaTrackerView(const std::string& userId, int appId, const Margins& margins) {
    const auto& [left, top, right, bottom] = margins;
    engine::Log::write(engine::LogLevel::Message,
                       fmt::format("offer wall of application {} for player {}, {} {} {} {} from the edges",
                                   appId, userId, left, top, right, bottom));
    RXPromptView::show("Here the offer wall opens.");
}

}  // namespace host
