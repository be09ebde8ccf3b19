#include "host/scenes/SmallHallScene.h"

#include "host/HostContext.h"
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

void SmallHallScene::hostUpdate(double dt) {
    if (layoutAsked_) return;
    waited_ += dt;
    if (!networkDone_ && waited_ < LAYOUT_PATIENCE) return;
    layoutAsked_ = true;
    events().post(SmallHallSceneNeedRefreshLayout{});
    laidOut();
}

}  // namespace host
