/*
 * Fills a shelf with gift cards, prices them for the chosen receivers and sends the purchase to
 * the server. receivers() supplies both the count behind the shown prices and the ids in the
 * request. Prices are written only by selectReceivers(), so ids added while everybody is selected
 * show up in them at its next call. A purchase ends with the page closed, whether it succeeds,
 * fails or lacks funds.
 */
#include "host/view/GiftListWidget.h"

#include <charconv>

#include "engine/base/Json.h"
#include "engine/layout/LayoutLoader.h"
#include "host/HostEvents.h"
#include "host/Types.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {

constexpr int COLUMNS = 4;

// Shows the price with its coin, both centred together.
void showPrice(Node& card, const Gift& gift, Chips count) {
    const auto price = need<Label>(card, "price");
    const auto coin = need<Sprite>(card, "coin");
    // A gift with a gem price is sold for gems, any other for chips. The price covers all
    // receivers: 500 chips for 3 players shows 1,500. Text and picture are set first, because the
    // widths below depend on them.
    price->setText(withCommas((gift.gems > 0 ? gift.gems : gift.chips) * count));
    coin->setPicture(gift.gems > 0 ? "hall_gem.png" : "hall_chip.png");
    const float coinWidth = coin->size().width * coin->scaleX() + 4;
    // With a card 200 wide, a coin of 36 plus the gap of 4, and a price 60 wide, left is 50. The
    // coin's centre is then at 68 + 2 = 70 and the price's at 120.
    const float left = (card.size().width - coinWidth - price->size().width) / 2;
    coin->setX(left + coinWidth / 2);
    price->setX(left + coinWidth + price->size().width / 2);
}

}  // namespace

void GiftListWidget::init() {
    DialogView::init();
    int place = 0;
    for (const auto& gift : GiftListManager::sharedInstance().gifts()) addGift(gift, place++);
    onTapOf("toOne", [this] { selectReceivers(false); });
    onTapOf("toAll", [this] { selectReceivers(true); });
    // Must follow the loop above, as it writes the prices into the finished cards.
    selectReceivers(false);
}

void GiftListWidget::addReceiverId(const std::string& playerId) {
    std::int64_t id = 0;
    // Text without a leading number, or with one too large, leaves id at 0, so it is dropped
    // below. The set ignores an id that is added twice.
    std::from_chars(playerId.data(), playerId.data() + playerId.size(), id);
    if (id > 0) playerIds_.insert(id);  // otherwise, the player has no seat
}

void GiftListWidget::addGift(const Gift& gift, int place) {
    const auto shelf = node("shelf");
    auto card = loadLayout("Hall/GiftCard");
    if (!card) return;
    // selectReceivers() finds the card again by this name, so both must build it alike.
    card->setName("gift" + std::to_string(gift.id));
    // Places count from the top left: place 5 is column 1 of row 1. The height is measured from
    // the shelf's top downwards, with 10 between rows.
    const int column = place % COLUMNS;
    const int row = place / COLUMNS;
    card->setAnchor(0.5f, 0.5f);
    card->setPosition(card->size().center() +
                      Point{column * shelf->size().width / COLUMNS,
                            shelf->size().height - (row + 1) * (card->size().height + 10)});
    need<Sprite>(*card, "picture")->setPicture(gift.picture);
    // Captures a copy of the gift, so the tap doesn't depend on the manager's list staying
    // unchanged.
    onPress(*card, [this, gift] { buy(gift); });
    card->setCostly(true);
    shelf->add(card);
}

void GiftListWidget::selectReceivers(bool everybody) {
    isForEverybody_ = everybody;
    button("toOne")->setEnabledLook(!everybody);
    button("toAll")->setEnabledLook(everybody);
    const auto count = static_cast<Chips>(receivers().size());
    for (const auto& gift : GiftListManager::sharedInstance().gifts())
        if (const auto card = content()->findByName("gift" + std::to_string(gift.id)))
            showPrice(*card, gift, count);
}

std::vector<std::int64_t> GiftListWidget::receivers() const {
    if (isForEverybody_) return {playerIds_.begin(), playerIds_.end()};
    return {playerId_};
}

void GiftListWidget::buy(const Gift& gift) {
    // Ignores further taps while a request is under way. The flag needs no reset, because the
    // answer closes the page.
    if (isPurchasePending_) return;
    const auto to = receivers();
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    const auto count = static_cast<Chips>(to.size());
    // Without a player record both checks are skipped and the request goes out. If both currencies
    // are short, the store opens on gems.
    const bool chipsShort = player && player->getChipsNumber() < gift.chips * count;
    const bool gemsShort = player && player->getDiamondCount() < gift.gems * count;
    if (chipsShort || gemsShort) {
        close();
        ScriptProxy::displayStoreView(gemsShort ? StoreTab::GEMS : StoreTab::CHIPS,
                                      gemsShort ? "GemsNotEnough" : "ChipsNotEnough");
        return;
    }
    isPurchasePending_ = true;
    UserCommand::request("buygift", {{"gift", gift.id}, {"to", to}},
                         guarded(this, [](GiftListWidget& page, bool success, const Json&) {
                             if (!success)
                                 RXPromptView::show("Oops! Please try again later.", RXPromptView::UNHAPPY);
                             page.close();
                         }));
}

}  // namespace host
