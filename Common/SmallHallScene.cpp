#include "Common/SmallHallScene.h"

#include "Common/Widget/PopupHelpers.h"
#include "host/HostEvents.h"

namespace slots {

void SmallHallScene::init() {
    SlotsSmallHallInScriptScene::init();
    if (const std::string zone = gameName(); !zone.empty()) setZone(zone);
    listen<host::GameBaseSceneNeedLoadUI>(host::events(), [this](const auto&) { loadUI(); });
    listen<host::SmallHallSceneNeedRefreshLayout>(host::events(),
                                                  [this](const auto&) { needRefreshLayout(); });
    onBackKey(*this, [this] { onBack(); });
}

}  // namespace slots
