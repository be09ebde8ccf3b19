/*
 * Shows the daily quests as cards and pays out finished ones with flying coins. init() requests
 * the quests, and update() then keeps copying the player record into the cards, so new data
 * appears without a message to listen for. A claim runs from claim() to the server and back to
 * onClaimResult(). A quest is identified throughout by its position in the list, which is also its
 * index in cards_ and the number sent to the server.
 */
#include "host/view/HallDailyQuestView.h"

#include "engine/base/Json.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/widgets/ProgressBar.h"
#include "host/HostEvents.h"
#include "host/Types.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"

namespace host {

using namespace engine;

namespace {

constexpr float PRIZE_Y = 98;  // position of the prize, above the button
constexpr float UNFINISHED_PRIZE_Y = 70, UNFINISHED_PRIZE_SCALE = 1.35F;
constexpr const char* CLAIM = "claimquest";

// Asks for the pending request by the same arguments that claim() sends. If one side changes, the
// other must follow, or a running claim isn't recognised.
bool isClaimPending(int quest) {
    return UserCommand::isPending(CLAIM, {{"quest", quest}});
}

}  // namespace

void HallDailyQuestView::init() {
    DialogView::init();
    UserCommand::requestUserDailyQuest();
    scheduleUpdate();
}

void HallDailyQuestView::update(double) {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    // Until the first record is read there is nothing to show, and a later update tries again.
    if (!player) return;
    const auto& quests = player->getDailyQuests();
    // Only a changed number of quests rebuilds the cards. Pictures, texts and listeners are set
    // there, while showQuest() refreshes progress, reward and button every time.
    if (cards_.size() != quests.size()) addCards(quests);
    int number = 0;
    for (const auto& quest : quests) showQuest(number++, quest);
}

void HallDailyQuestView::addCards(const std::vector<DailyQuest>& quests) {
    const auto row = node("quests");
    row->removeChildren();
    cards_.clear();
    const float cellWidth = row->size().width / static_cast<float>(quests.size());
    for (const DailyQuest& quest : quests) {
        // The size before push_back() is the index that this card will have, so the listener can
        // pass it to claim().
        const auto number = static_cast<int>(cards_.size());
        auto card = loadLayout("Hall/QuestCard");
        if (!card) card = createEmptyLayout();
        localizeTexts(*card);
        need<Sprite>(*card, "picture")->setPicture("hall_quest_" + quest.name + ".png");
        need<Label>(*card, "text")->setText(localized(quest.text));
        onPress(*need<Button>(*card, "claim"), [this, number] { claim(number); });
        // Puts each card in the middle of its cell: a row 900 wide with 3 quests has cells of 300
        // and cards at 150, 450 and 750. A card 400 wide shrinks to 0.75, but a narrow one isn't
        // enlarged.
        card->setPosition(cellWidth * (static_cast<float>(number) + 0.5F), 0);
        card->setScale(std::min(1.0F, cellWidth / card->size().width));
        cards_.push_back(row->add(card));
    }
}

void HallDailyQuestView::showQuest(int number, const DailyQuest& quest) {
    Node& card = *cards_[static_cast<std::size_t>(number)];
    const bool finished = quest.done >= quest.goal;
    need<Label>(card, "count")->setText(std::to_string(quest.done) + " / " + std::to_string(quest.goal));
    need<Label>(card, "reward")->setText(withCommas(quest.reward));
    // The factor 100.0 avoids integer division, so 3 of 8 gives 37.5. A goal of 0 counts as 1 to
    // avoid dividing by zero.
    need<ProgressBar>(card, "bar")->setPercent(100.0 * quest.done / std::max(1, quest.goal));
    const auto prize = need(card, "prize");  // larger until the quest is complete
    // While the quest is unfinished the button is hidden, so the prize moves down into the free
    // space.
    prize->setY(finished ? PRIZE_Y : UNFINISHED_PRIZE_Y);
    prize->setScale(finished ? 1 : UNFINISHED_PRIZE_SCALE);
    const auto claimButton = need<Button>(card, "claim");
    claimButton->setVisible(finished);
    // A claimed quest keeps its button visible but disabled, with the title DONE. A running claim
    // disables it too, and a failed one makes it usable again at the next update.
    claimButton->setEnabled(finished && !quest.claimed && !isClaimPending(number));
    claimButton->title()->setText(localized(quest.claimed ? "DONE" : "CLAIM"));
}

void HallDailyQuestView::claim(int number) {
    // Catches a second tap that comes before update() has disabled the button.
    if (isClaimPending(number)) return;
    UserCommand::request(CLAIM, {{"quest", number}},
                         guarded(this, [number](HallDailyQuestView& page, bool success, const Json&) {
                             page.onClaimResult(static_cast<std::size_t>(number), success);
                         }));
}

void HallDailyQuestView::onClaimResult(std::size_t number, bool success) {
    if (!success) return RXPromptView::show("Oops! Please try again later.", RXPromptView::UNHAPPY);
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    // The record may have changed while the request was under way, so the position is checked
    // again before it is used.
    if (!player || number >= player->getDailyQuests().size()) return;
    const Chips reward = player->getDailyQuests()[number].reward;
    // Hides the reward, which the account has already, until the coins arrive.
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.hideChips(reward);
    // The coins rise from the claim button of this card. Position and amount are set before
    // start().
    coins.setStartPosition(need(*cards_[number], "claim")->worldPosition());
    coins.setDailyBonus(reward);
    coins.start();
}

}  // namespace host
