/*
 * Fills a dialog with one card per VIP tier and a progress bar, both read from the current player
 * and the game configuration. init() draws them once and again after each VIP exchange message, so
 * neither method keeps state of its own. The store button is tied to the time left on two store
 * tabs, and it disappears once there is no further tier to reach.
 */
#include "host/view/VipView.h"

#include <algorithm>
#include <cmath>

#include "engine/layout/LayoutLoader.h"
#include "host/HostEvents.h"
#include "host/Types.h"
#include "host/ads/AdManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/GameConfigManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/DisableUntilReady.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {
constexpr float BADGE_BELOW_TOP = 56;
}

void VipView::init() {
    DialogView::init();
    // Opens the store on a tab with available packs: packs of chips and of gems both earn VIP points.
    onTapOf("store", [] {
        // Zero time left means that the tab has packs to sell. Chips win if both tabs do; gems are
        // opened otherwise.
        const bool hasChips = AdManager::sharedInstance().getStoreTimeLeft(StoreTab::CHIPS) == 0;
        ScriptProxy::displayStoreView(hasChips ? StoreTab::CHIPS : StoreTab::GEMS,
                                      hasChips ? "GetMoreChips" : "GetMoreGems");
    });
    const auto store = button("store");
    disableUntilReady(*store, *store->title(), [] {
        const auto& adverts = AdManager::sharedInstance();
        // The smaller wait counts, so the button works as soon as one tab has packs: waits of 0
        // and 3600 seconds give 0.
        return std::min(adverts.getStoreTimeLeft(StoreTab::CHIPS), adverts.getStoreTimeLeft(StoreTab::GEMS));
    });
    listen<UserVipExchangeCallbackMessage>(events(), [this](const UserVipExchangeCallbackMessage&) {
        showTiers();
        showProgress();
    });
    showTiers();
    showProgress();
}

void VipView::showTiers() {
    const auto row = node("tiers");
    // This method also runs after an exchange, so the old cards must go before new ones are added.
    row->removeChildren();
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    // Without a player the level is 0, which marks no card, because tiers start at 1.
    const int own = player ? player->getVipLevel() : 0;
    for (int tier = 1; tier <= TIERS; ++tier) {
        auto card = loadLayout("Hall/VipCard");
        if (!card) return;
        localizeTexts(*card);
        card->setPosition(static_cast<float>(tier - 1) * row->size().width / TIERS, 0);
        const auto ground = need<Sprite>(*card, "ground"), badge = need<Sprite>(*card, "badge");
        ground->setPicture("hall_vip_ground_" + std::to_string(tier) + ".png");
        badge->setPicture("hall_vip_" + std::to_string(tier) + ".png");
        badge->setY(ground->size().height - BADGE_BELOW_TOP);
        need<Label>(*card, "tier")->setText(vipTierName(tier));
        // Turns a multiplier into the extra share: 1.25 becomes +25%. Rounding matters because the
        // product can come out just below a whole number, which a cast would cut down.
        const auto more = std::lround((GameConfigManager::getVIPHourlyBonus(tier) - 1) * 100);
        need<Label>(*card, "bonus")->setText("+" + std::to_string(more) + "%");
        need(*card, "own")->setVisible(tier == own);
        row->add(card);
    }
}

void VipView::showProgress() {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    const auto goal = player->getVipExperienceNeeded();
    // A goal of zero or less counts as the top too, which keeps the division below from dividing
    // by zero.
    const bool top = player->getVipLevel() >= TIERS || goal <= 0;
    bar("points")->setPercent(
        top ? 100 : 100.0 * static_cast<double>(player->getVipExperience()) / static_cast<double>(goal));
    button("store")->setVisible(!top);
    setText("pointsText", top ? localized("You have reached the top!")
                              : withCommas(player->getVipExperience()) + " / " + withCommas(goal));
}

}  // namespace host
