#include "host/scenes/SlotsSmallHallInScriptScene.h"

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "host/platform/SoundManager.h"
#include "host/widget/HallTopBarWidget.h"
#include "host/widget/LoadingWidget.h"

namespace host {

using namespace engine;

namespace {

constexpr int TOP_BAR_Z = 100;

}  // namespace

void SlotsSmallHallInScriptScene::prepare() {
    if (!topBar_ && !logo_.empty()) {
        topBar_ = HallTopBarWidget::create();
        topBar_->setPosition(0, screenSize().height - HallTopBarHeight);
        topBar_->setLogo(logo_);
        topBar_->setLogoLight(logoLight_);
        topBar_->setBackButtonListener([this] { onBack(); });
        topBar_->addRewardBadge();
        add(topBar_, TOP_BAR_Z);
    }
    if (needsCover_ && !cover_) cover_ = add(LoadingWidget::create(), COVER_Z);
}

void SlotsSmallHallInScriptScene::onEnter() {
    SmallHallScene::onEnter();
    SoundManager::sharedInstance().playHallMusic();
}

void SlotsSmallHallInScriptScene::onLayoutDone() {
    // Tries again in the next tick while the hall's pictures are loading.
    if (Engine::get().director().isLoadingPages()) {
        after(0, [this] { onLayoutDone(); });
        return;
    }
    needsCover_ = false;
    const auto cover = std::exchange(cover_, nullptr);
    if (!cover) return;
    cover->setCascadeOpacity(true);
    cover->run(act::sequence({act::fadeOut(0.3), act::removeSelf()}));
}

void SlotsSmallHallInScriptScene::onLoginSucceeded() {
    if (loginSuccessHandler_) loginSuccessHandler_();
}

}  // namespace host
