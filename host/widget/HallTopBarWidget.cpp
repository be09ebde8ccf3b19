/*
 * Assembles the bar at the top of a page from a layout, stretches it to the screen and keeps the
 * player's level and picture current. Values are polled from the session every frame rather than
 * pushed, so a change of player needs no call here. The bar also tells the coin effect where its
 * chip icon is. The logo is optional: setLogo() creates it, and setLogoLight() relies on it.
 */
#include "host/widget/HallTopBarWidget.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/PlayerCounters.h"
#include "host/widget/RewardBadge.h"

namespace host {

using namespace engine;

namespace {

constexpr float DESIGN_WIDTH = 960;
constexpr Size FACE{50, 50};
constexpr Size LOGO_SPACE{134, 60};

}  // namespace

void HallTopBarWidget::init() {
    setSize({screenSize().width, HallTopBarHeight});
    layout_ = loadLayout("Hall/TopBar");
    if (!layout_) layout_ = createEmptyLayout();
    add(layout_);
    localizeTexts(*layout_);
    // Moves the groups from their places in the layout by a relative amount, so it must run just
    // once.
    fitWidth();
    connectButtons();

    avatar_ = WebHeadIconView::create();
    avatar_->setRound(true);
    avatar_->setCustomSize(FACE);
    avatar_->setPosition(element("head")->size().center());
    // Lies behind the other parts of the head element.
    element("head")->add(avatar_, -1);
    layout_->add(engine::create<PlayerCounters>(*layout_));
    // Needs avatar_, which is why it comes after the avatar is set up. It fills the bar before the
    // first update.
    showPlayer();
    scheduleUpdate();
}

// Adapts the layout, which is designed for the narrowest screen: on wider ones the right group stays at the
// edge.
void HallTopBarWidget::fitWidth() {
    // On a screen 1160 wide the extra is 200: the middle group moves by 100 and stays centered,
    // and the right one moves by the full 200.
    const float extra = size().width - DESIGN_WIDTH;
    element("bar")->setSize({size().width, element("bar")->size().height});
    element("middle")->setX(element("middle")->position().x + extra / 2);
    element("right")->setX(element("right")->position().x + extra);
}

Ref<Node> HallTopBarWidget::element(const std::string& name) const {
    return need(*layout_, name);
}

void HallTopBarWidget::connectButtons() {
    const auto tap = [this](const char* name, std::function<void()> f) {
        onPress(*element(name), std::move(f));
    };
    tap("back", [this] {
        // Looks at onBack_ when tapped, so the handler may be set or changed after init().
        if (onBack_) onBack_();
    });
    element("back")->setCostly(true);  // a double tap goes back only one page
    tap("head", [] {
        // Before there is player data, a tap has no profile to open.
        if (auto* player = SessionManager::sharedManager().getPlayerInfo()) {
            ScriptProxy::showProfileView(player->getUserId());
        }
    });
    tap("chipsPanel", [] { ScriptProxy::displayStoreView(StoreTab::CHIPS, "GetMoreChips"); });
    tap("gemsPanel", [] { ScriptProxy::displayStoreView(StoreTab::GEMS, "GetMoreGems"); });
    tap("store", [] { ScriptProxy::displayStoreView(StoreTab::CHIPS, "GetMoreChips"); });
    tap("settings", [] { ScriptProxy::showSettingView(); });
}

void HallTopBarWidget::onEnter() {
    Node::onEnter();
    // Done on entering instead of in init(), because the world position depends on the parents,
    // which the bar gets only when it is added. The bar that entered last sets the target for
    // coins.
    HallFlyCoinEffect::sharedInstance().setTopBarCoinPos(element("chipsIcon")->worldPosition());
}

void HallTopBarWidget::update(double) {
    showPlayer();
}

void HallTopBarWidget::showPlayer() {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    need<Label>(*layout_, "level")->setText(std::to_string(player->getLevel()));
    need<ProgressBar>(*layout_, "levelBar")->setPercent(player->getLevelPercent());
    // Runs every frame, so the picture is requested only when its address differs from the last
    // one.
    if (icon_ != player->getIcon()) {
        icon_ = player->getIcon();
        avatar_->imageWithUrl(icon_);
    }
}

void HallTopBarWidget::setLogo(const std::string& picture) {
    // An empty name leaves the present logo, if there is one, as it is.
    if (picture.empty()) return;
    if (!logo_) logo_ = element("logo")->add(engine::create<Sprite>());
    logo_->setPicture(picture);
    const Size own = logo_->size();
    // A picture without a width would cause a division by zero.
    if (own.width > 0) {
        // Shrinks a large logo to fit but never enlarges a small one. A picture of 268 by 60 gives
        // min(1, 0.5, 1) and is shown at half size.
        logo_->setScale(std::min({1.f, LOGO_SPACE.width / own.width, LOGO_SPACE.height / own.height}));
    }
}

void HallTopBarWidget::setLogoLight(const std::string& picture) {
    // Does nothing before setLogo() has created the logo, or if the picture doesn't exist, so a
    // page may name a light that it lacks.
    if (!logo_ || !Engine::get().pictures().findOptional(picture)) return;
    // As a child of the logo, the light takes on its scale and covers it exactly if both pictures
    // have the same size.
    auto light = logo_->add(engine::create<Sprite>(picture));
    light->setBlend(Blend::Add);
    light->setPosition(logo_->size().center());
    light->setOpacity(0);
    // Starts invisible, waits three seconds and flashes for one, over and over.
    light->run(act::forever(act::sequence({act::delay(3), act::fadeTo(0.4, 200), act::fadeOut(0.6)})));
}

void HallTopBarWidget::setBackButtonImage(const std::string& normal, const std::string& pressed) {
    need<Button>(*layout_, "back")->setPictures(normal, pressed);
}

void HallTopBarWidget::addRewardBadge() {
    constexpr engine::Point CORNER{50, 10};
    element("back")->add(engine::create<RewardBadge>())->setPosition(CORNER);
}

void HallTopBarWidget::setIsShowChipsOnly(bool chipsOnly) {
    // The back button and the chips panel aren't in this list and stay as they are.
    for (const char* name : {"head", "levelPanel", "gemsPanel", "store", "settings"})
        element(name)->setVisible(!chipsOnly);
}

}  // namespace host
