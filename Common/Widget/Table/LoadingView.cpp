#include "Common/Widget/Table/LoadingView.h"

#include "Common/GameLog.h"
#include "Common/GlobalConfig.h"

namespace slots {
namespace {

struct Look {
    float logo1PosY = 0.5F;  // relative to the centre of the screen
    float logo2PosY = 0.5F;
    bool hasLabel = false;
};

Look lookOf(const std::string& gameName) {
    if (gameName == "blackjack") return {.logo1PosY = 67, .logo2PosY = -9, .hasLabel = true};
    return {};
}

}  // namespace

void LoadingView::init() {
    printAppStateMessage("LoadingView {}", gameName_);
    const Look look = lookOf(gameName_);
    addPicture("", 0);
    addPicture("_Item_1", look.logo1PosY);
    addPicture("_Item_2", look.logo2PosY);
    if (!look.hasLabel) return;
    loadingLabel_ = add(create<Label>(I18N("Loading") + ".", GLOBAL_FONT_NAME_IOS(), 18.F));
    loadingLabel_->setAnchor(0, 0.5F);
    loadingLabel_->setPosition(screenSize().center() + Point{-40, -70});
    scheduleUpdate();
}

void LoadingView::addPicture(const std::string& ending, float raised) {
    const auto picture = add(create<Sprite>("Common/Loading/loading_scene_" + gameName_ + ending + ".png"));
    picture->setPosition(screenSize().center() + Point{0, raised});
}

void LoadingView::update(double dt) {
    constexpr double DOT_INTERVAL_SECONDS = 0.3;
    constexpr int MAX_DOTS = 3;
    delayTime_ += dt;
    if (delayTime_ < DOT_INTERVAL_SECONDS) return;
    delayTime_ = 0;
    loadingDotCount_ = loadingDotCount_ % MAX_DOTS + 1;
    loadingLabel_->setText(I18N("Loading") + std::string(static_cast<std::size_t>(loadingDotCount_), '.'));
}

}  // namespace slots
