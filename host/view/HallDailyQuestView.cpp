#include "host/view/HallDailyQuestView.h"

#include "engine/base/Json.h"
#include "engine/widgets/ProgressBar.h"
#include "host/HostEvents.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace host {

using namespace engine;

namespace {

constexpr float PRIZE_Y = 98;  // above the button
constexpr float BECKONING_Y = 70, BECKONING = 1.35F;

std::string named(const char* part, int number) {
    return part + std::to_string(number + 1);
}

}  // namespace

void HallDailyQuestView::init() {
    DialogView::init();
    for (int number = 0; number < 3; ++number) {
        onTapOf(named("claim", number), [this, number] { claim(number); });
    }
    onLeave([this] {
        if (auto wrapper = wrapper_.lock()) ModalViewManager::sharedInstance().removeWidget(wrapper);
    });
    UserCommand::requestUserDailyQuest();
    scheduleUpdate();
}

void HallDailyQuestView::onEnter() {
    DialogView::onEnter();
    wrapper_ = parent()->weak_from_this();
}

void HallDailyQuestView::update(double) {
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    if (!player) return;
    int number = 0;
    for (const auto& quest : player->getDailyQuests()) showQuest(number++, quest);
}

void HallDailyQuestView::showQuest(int number, const DailyQuest& quest) {
    const bool finished = quest.done >= quest.goal;
    setText(named("count", number), std::to_string(quest.done) + " / " + std::to_string(quest.goal));
    setText(named("reward", number), withCommas(quest.reward));
    if (auto bar = content()->find<ProgressBar>(named("bar", number))) {
        bar->setPercent(100.0 * quest.done / std::max(1, quest.goal));
    }
    if (auto prize = node(named("prize", number))) {  // large as long as it beckons
        prize->setY(finished ? PRIZE_Y : BECKONING_Y);
        prize->setScale(finished ? 1 : BECKONING);
    }
    if (auto claimButton = button(named("claim", number))) {
        claimButton->setVisible(finished);
        claimButton->setEnabled(finished && !quest.claimed && waitingFor_ != number);
        claimButton->title()->setText(localized(quest.claimed ? "DONE" : "CLAIM"));
    }
}

void HallDailyQuestView::claim(int number) {
    if (waitingFor_ >= 0) return;
    waitingFor_ = number;
    UserCommand::deal(
        "claimquest", {{"quest", number}},
        guarded(this, [](HallDailyQuestView& page, bool success, const Json&) { page.claimed(success); }));
}

void HallDailyQuestView::claimed(bool success) {
    const auto number = static_cast<std::size_t>(std::exchange(waitingFor_, -1));
    const auto* player = SessionManager::sharedManager().getPlayerInfo();
    if (!success || !player || number >= player->getDailyQuests().size()) return;
    const Chips reward = player->getDailyQuests()[number].reward;
    // The chips are credited already: the bars are to show them when the coins have flown in.
    events().post(SetFakeChipNumMessage{reward});
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(node(named("claim", static_cast<int>(number)))->worldPosition());
    coins.setEndPosition(coins.getTopBarCoinPos());
    coins.setDailyBonus(reward);
    coins.start();
}

}  // namespace host
