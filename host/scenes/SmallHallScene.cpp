#include "host/scenes/SmallHallScene.h"

#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"

namespace host {

void SmallHallScene::init() {
    HostScene::init();
    touchGroup_ = add(engine::create<engine::Node>());
    touchGroup_->setSize(size());
}

void SmallHallScene::onBack() {
    ScriptProxy::replaceScene(ScriptProxy::CASINO_HALL);
}

void SmallHallScene::updateAfterEntry(double dt) {
    if (isLayoutRequested_) return;
    waitedSeconds_ += dt;
    if (!networkDone_ && waitedSeconds_ < MAX_NETWORK_WAIT_SECONDS) return;
    isLayoutRequested_ = true;
    events().post(SmallHallSceneNeedRefreshLayout{});
    onLayoutDone();
}

}  // namespace host
