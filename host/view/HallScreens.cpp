#include "host/view/HallScreens.h"

#include "engine/Engine.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "host/view/CasinoHallScene.h"
#include "host/view/ProfileView.h"
#include "host/view/RXConformView.h"
#include "host/view/RXPromptView.h"
#include "host/view/SettingView.h"
#include "host/view/StoreView.h"
#include "host/view/VideoView.h"
#include "host/view/VipView.h"
#include "host/widget/HallTopBarWidget.h"
#include "host/widget/LoadingWidget.h"

namespace host {

using engine::create;

void HallScreens::showStore(StoreTab tab, const std::string& source) {
    create<StoreView>(tab, source)->show();
}

void HallScreens::showProfile(const std::string& userId) {
    create<ProfileView>(userId)->show();
}

void HallScreens::showSettings() {
    create<SettingView>()->show();
}

void HallScreens::showVip() {
    create<VipView>()->show();
}

void HallScreens::showVideo(std::function<void(bool watched)> done) {
    create<VideoView>(std::move(done))->show();
}

void HallScreens::showToast(const std::string& text) {
    RXPromptView::show(text);
}

void HallScreens::showWarning(const std::string& text) {
    RXConformView::create("Oops!", text, RXConformView::UNHAPPY)->show("OK");
}

engine::Ref<engine::Scene> HallScreens::createCasinoHall() {
    return create<CasinoHallScene>();
}

engine::Ref<engine::Node> HallScreens::createHallTopBar(SlotsSmallHallInScriptScene& hall) {
    auto bar = HallTopBarWidget::create();
    bar->setPosition(0, engine::screenSize().height - HallTopBarHeight);
    bar->setLogo(hall.logo());
    bar->setLogoLight(hall.logoLight());
    bar->setBackButtonListener([&hall] { hall.onBack(); });  // safe, because the bar is a child of the hall
    bar->addRewardBadge();
    return bar;
}

engine::Ref<engine::Node> HallScreens::createHallLoading() {
    return LoadingWidget::create();
}

}  // namespace host
