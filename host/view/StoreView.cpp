#include "host/view/StoreView.h"

#include "engine/Engine.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/CommandDesk.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/ScrollNumberWidgetContainer.h"
#include "server/Protocol.h"
#include "server/hall/Prices.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* PURCHASE = "purchase";

bool isOn(int tab, const server::StorePack& pack) {
    return tab == StoreView::GEMS ? pack.gems > 0 : pack.chips > 0;
}

}  // namespace

StoreView::StoreView(int tab, std::string source)
    : DialogView("Hall/Store"), tab_(tab == GEMS ? GEMS : CHIPS), source_(std::move(source)) {}

void StoreView::init() {
    DialogView::init();
    ScriptProxy::sendGAViewEvent("Store " + source_);
    counters_.emplace(*content());
    onTapOf("chipsTab", [this] { showTab(CHIPS); });
    onTapOf("gemsTab", [this] { showTab(GEMS); });
    showTab(tab_);
    listen<GameServiceErrorOrSuccessResponseMessage>(
        events(), [this](const GameServiceErrorOrSuccessResponseMessage& result) {
            if (result.command == PURCHASE && waitingFor_ >= 0) bought(result.succeeded);
        });
    scheduleUpdate();
}

void StoreView::update(double dt) {
    counters_->update(dt);
}

void StoreView::showTab(int tab) {
    tab_ = tab;
    if (auto chips = button("chipsTab")) chips->setBright(tab == CHIPS);
    if (auto gems = button("gemsTab")) gems->setBright(tab == GEMS);
    auto cards = node("cards");
    if (!cards) return;
    cards->removeChildren();
    const auto& packs = server::storePacks();
    for (int pack = 0, place = 0; pack < static_cast<int>(packs.size()); ++pack) {
        if (isOn(tab, packs[pack])) addCard(pack, place++);
    }
}

void StoreView::addCard(int pack, int place) {
    auto card = loadLayout("Hall/StoreCard");
    if (!card) return;
    const auto& offer = server::storePacks()[pack];
    const bool gems = tab_ == GEMS;
    localizeTexts(*card);
    card->setName("pack" + std::to_string(pack));
    card->setPosition(place * (card->size().width + 12), 0);
    if (auto picture = card->find<Sprite>("picture")) {
        picture->setPicture((gems ? "hall_store_gems_" : "hall_store_chips_") + std::to_string(place + 1) +
                            ".png");
    }
    if (auto amount = card->find<Label>("amount"))
        amount->setText(withCommas(gems ? offer.gems : offer.chips));
    if (auto best = card->findByName("best")) best->setVisible(place == 3);
    if (auto buyButton = card->find<Button>("buy")) {
        buyButton->setName("buy" + std::to_string(place + 1));
        buyButton->title()->setText(offer.price);
        buyButton->onTap([this, pack] { buy(pack); });
    }
    node("cards")->add(card);
}

void StoreView::buy(int pack) {
    if (waitingFor_ >= 0) return;  // one purchase at a time
    waitingFor_ = pack;
    HostContext::get().commands().send(server::SLOTS_ZONE, PURCHASE, {{"pack", pack}});
}

void StoreView::bought(bool success) {
    const int pack = std::exchange(waitingFor_, -1);
    auto card = node("pack" + std::to_string(pack));
    if (!success || tab_ != CHIPS || !card) {
        RXPromptView::show(success ? "Thank you! Enjoy the game." : "Oops! Please try again later.",
                           success ? 1 : 3);
        return;
    }
    // The chips are in the player's record by now; the counter shows them when their coins have flown in.
    counters_->holdBack(server::storePacks()[pack].chips);
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(card->toWorld(card->size().center()));
    if (auto target = node("chipsIcon")) coins.setEndPosition(target->worldPosition());
    coins.addEffectCallback(guarded(this, [](StoreView& view) { view.counters_->holdBack(0); }));
    coins.start();
}

}  // namespace host
