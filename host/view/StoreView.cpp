#include "host/view/StoreView.h"

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/ads/AdManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/DisableUntilReady.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/LoadingWidget.h"
#include "host/widget/PlayerCounters.h"
#include "server/hall/Prices.h"

namespace host {

using namespace engine;

namespace {

constexpr int BEST_PLACE = 3;

bool isFirstPayment() {
    return AdManager::sharedInstance().getFirstPaymentTimeLeft() > 0;
}

Chips chipsOf(const server::StorePack& pack) {
    return pack.chips * SessionManager::sharedManager().getRewardMultiplier() *
           (isFirstPayment() ? server::FIRST_PAYMENT_MULTIPLIER : 1);
}

int findPendingPack() {
    int pack = static_cast<int>(server::storePacks().size()) - 1;
    while (pack >= 0 && !UserCommand::isPending("purchase", {{"pack", pack}})) --pack;
    return pack;
}

bool isOnTab(StoreTab tab, const server::StorePack& pack) {
    return tab == StoreTab::GEMS ? pack.gems > 0 : pack.chips > 0;
}

}  // namespace

StoreView::StoreView(StoreTab tab, std::string source)
    : DialogView("Hall/Store"), tab_(tab), source_(std::move(source)) {}

void StoreView::init() {
    DialogView::init();
    ScriptProxy::sendGAViewEvent("Store " + source_);
    content()->add(create<PlayerCounters>(*content()));
    onTapOf("chipsTab", [this] { showTab(StoreTab::CHIPS); });
    onTapOf("gemsTab", [this] { showTab(StoreTab::GEMS); });
    if (!HostContext::get().options().edition.empty() && tab_ != StoreTab::GEMS) hideGems();
    showTab(tab_);
    scheduleUpdate();
}

// Hides everything about gems. Nothing costs gems in themed worlds, so gems are only offered on request.
void StoreView::hideGems() {
    constexpr float CHIPS_PANEL_X = 736;
    for (const char* gems : {"gemsTab", "gemsPanel"}) node(gems)->setVisible(false);
    node("chipsPanel")->setX(CHIPS_PANEL_X);
}

void StoreView::update(double) {
    // Updates the cards. An earlier store page may have sent the pending purchase.
    if (pendingPack_ != findPendingPack() || isFirstPayment_ != isFirstPayment()) showTab(tab_);
}

void StoreView::showTab(StoreTab tab) {
    tab_ = tab;
    pendingPack_ = findPendingPack();
    isFirstPayment_ = isFirstPayment();
    showTabButton("chipsTab", tab == StoreTab::CHIPS);
    showTabButton("gemsTab", tab == StoreTab::GEMS);
    node("cards")->removeChildren();
    const auto& packs = server::storePacks();
    for (int pack = 0, place = 0; pack < static_cast<int>(packs.size()); ++pack) {
        if (isOnTab(tab, packs[pack])) addCard(pack, place++);
    }
}

void StoreView::showTabButton(const std::string& name, bool isOpen) {
    const auto tab = button(name);
    tab->setEnabledLook(isOpen);
    tab->title()->setColor(isOpen ? Color{84, 32, 0, 255} : WHITE);
}

void StoreView::addCard(int pack, int place) {
    auto card = loadLayout("Hall/StoreCard");
    if (!card) return;
    const auto& offer = server::storePacks()[pack];
    const bool gems = tab_ == StoreTab::GEMS;
    localizeTexts(*card);
    card->setName("pack" + std::to_string(pack));
    card->setPosition(place * (card->size().width + 12), 0);
    const auto picture = need<Sprite>(*card, "picture");
    picture->setPicture((gems ? "hall_store_gems_" : "hall_store_chips_") + std::to_string(place + 1) +
                        ".png");
    need<Label>(*card, "amount")->setText(withCommas(gems ? offer.gems : chipsOf(offer)));
    const bool best = place == BEST_PLACE;
    need(*card, "best")->setVisible(best);
    if (best) {
        need<Sprite>(*card, "card")->setPicture("hall_card_best.png");
        need(*card, "rays")->run(act::forever(act::rotateBy(16, 360)));
    }
    const auto buyButton = need<Button>(*card, "buy");
    buyButton->setName("buy" + std::to_string(place + 1));
    buyButton->title()->setText(localized("FREE"));
    onPress(*buyButton, [this, pack] { buy(pack); });
    // Ignores taps on all packs while a purchase is pending, as only one can be pending.
    const bool isPurchasePending = pendingPack_ >= 0;
    if (isPurchasePending) buyButton->setTouchEnabled(false);
    if (pack == pendingPack_) {
        buyButton->setEnabledLook(false);
        card->add(CommonLoadingWidget::create(card->size()))->setPosition(picture->position());
    } else {
        // Passes an empty node while a purchase is pending, as disableUntilReady() would enable the
        // button again.
        disableUntilReady(isPurchasePending ? *card->add(create<Node>()) : *buyButton, *buyButton->title(),
                          [pack] { return AdManager::sharedInstance().getPackTimeLeft(pack); });
    }
    node("cards")->add(card);
}

void StoreView::buy(int pack) {
    if (pendingPack_ >= 0) return;
    const Chips chips = chipsOf(server::storePacks()[pack]);
    UserCommand::request("purchase", {{"pack", pack}},
                         guarded(this, [pack, chips](StoreView& store, bool success, const Json&) {
                             store.onPurchaseResult(pack, chips, success);
                         }));
    showTab(tab_);
}

void StoreView::onPurchaseResult(int pack, Chips chips, bool success) {
    showTab(tab_);
    const auto card = content()->findByName("pack" + std::to_string(pack));  // null on the other tab
    if (!success || tab_ != StoreTab::CHIPS || !card) {
        RXPromptView::show(success ? "Thank you! Enjoy the game." : "Oops! Please try again later.",
                           success ? RXPromptView::HAPPY : RXPromptView::UNHAPPY);
        return;
    }
    // Hides the new chips, which the account has already, until the coins arrive.
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.hideChips(chips);
    coins.setStartPosition(card->toWorld(card->size().center()));
    coins.setEndPosition(node("chipsIcon")->worldPosition());
    coins.start(shared_from_this());
}

}  // namespace host
