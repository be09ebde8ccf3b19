#include "host/ads/MediaTrackerManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "host/view/RXPromptView.h"

namespace host {

void MediaTrackerManager::showMediaTrackerView(const std::string& userId, int appId, const Margins& margins) {
    const auto& [left, top, right, bottom] = margins;
    engine::Log::write(engine::LogLevel::Message,
                       fmt::format("offer wall requested: application {}, player {}, margins {} {} {} {}",
                                   appId, userId, left, top, right, bottom));
    RXPromptView::show("Here the offer wall opens.");
}

}  // namespace host
