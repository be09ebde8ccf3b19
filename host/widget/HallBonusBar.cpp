#include "host/widget/HallBonusBar.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Label.h"
#include "host/HostEvents.h"
#include "host/platform/TimeUtility.h"
#include "host/service/UserCommand.h"
#include "host/session/SessionManager.h"
#include "host/view/GameHallNewFreeSpinWidget.h"
#include "host/view/HallDailyQuestView.h"
#include "host/widget/HallArt.h"
#include "host/widget/HallFlyCoinEffect.h"
#include "host/widget/ScrollNumberWidgetContainer.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* COLLECT = "specialbonus";

SessionManager& session() {
    return SessionManager::sharedManager();
}

bool hasFinishedQuest() {
    const auto* player = session().getPlayerInfo();
    return player && std::ranges::any_of(player->getDailyQuests(), [](const DailyQuest& quest) {
               return quest.done >= quest.goal && !quest.claimed;
           });
}

}  // namespace

void HallBonusBar::init() {
    layout_ = loadLayout("Hall/BonusBar");
    if (!layout_) layout_ = emptyLayout();
    add(layout_);
    setSize(layout_->size());
    setAnchor(0.5F, 0);
    localizeTexts(*layout_);

    onPress(*need(*layout_, "hourly"), [this] { collectHourlyBonus(); });
    onPress(*need(*layout_, "wheel"), [] {
        if (session().getDailyBonusModel()) engine::create<GameHallNewFreeSpinWidget>()->show();
    });
    onPress(*need(*layout_, "quests"), [] { engine::create<HallDailyQuestView>()->show(); });

    listen<GetSpecialBonusTimeFromServerMessage>(events(), [this](const auto& bonus) {
        session().setHoulyBonusRemainTime(bonus.time);
        hourlyBonus_ = bonus.bonus;
    });
    listen<GetSpecialBonusMessage>(events(), [this](const auto& next) {
        session().setHoulyBonusRemainTime(next.time);
        hourlyBonusPaid();
        hourlyBonus_ = next.nbonus;
    });
    listen<GameServiceErrorOrSuccessResponseMessage>(events(), [this](const auto& result) {
        if (result.command == COLLECT) isCollecting_ = false;
    });
    scheduleUpdate();
}

void HallBonusBar::onEnter() {
    Node::onEnter();
    UserCommand::deal("specialbonustime", Json::object());
}

void HallBonusBar::update(double) {
    const bool isBonusReady = hourlyBonus_ && session().getHoulyBonusRemainTime() == 0;
    show("hourly", hourlyState(), isBonusReady);
    const bool isWheelReady = session().getDailyBonusModel() != nullptr;
    show("wheel", localized(isWheelReady ? "SPIN" : "TOMORROW"), isWheelReady);
    const bool isQuestDone = hasFinishedQuest();
    show("quests", localized(isQuestDone ? "CLAIM" : "OPEN"), isQuestDone);
}

std::string HallBonusBar::hourlyState() const {
    if (!hourlyBonus_) return "";
    const int left = session().getHoulyBonusRemainTime();
    return left > 0 ? TimeUtility::getTimeStringFromSeconds(left) : withCommas(*hourlyBonus_);
}

// What waits for the player calls for attention.
void HallBonusBar::show(const std::string& name, const std::string& state, bool isWaiting) {
    need<Label>(*layout_, name + "State")->setText(state);
    if (isWaiting == waiting_.contains(name)) return;
    const auto icon = need(*layout_, name + "Icon");
    icon->stopActions();
    icon->setRotation(0);
    waiting_.erase(name);
    if (!isWaiting) return;
    waiting_.insert(name);
    icon->run(act::forever(act::sequence({act::delay(1.5), act::rotateBy(0.08, 10), act::rotateBy(0.16, -20),
                                          act::rotateBy(0.16, 20), act::rotateBy(0.08, -10)})));
}

void HallBonusBar::collectHourlyBonus() {
    if (!hourlyBonus_ || isCollecting_ || session().getHoulyBonusRemainTime() > 0) return;
    isCollecting_ = true;
    UserCommand::deal(COLLECT, Json::object());
}

void HallBonusBar::hourlyBonusPaid() {
    const Chips paid = hourlyBonus_.value_or(0);
    // The chips are credited already: the bars are to show them when the coins have flown in.
    events().post(SetFakeChipNumMessage{paid});
    auto& coins = HallFlyCoinEffect::sharedInstance();
    coins.setStartPosition(need(*layout_, "hourlyIcon")->worldPosition());
    coins.setEndPosition(coins.getTopBarCoinPos());
    coins.setIsHourlyBonus(true);
    coins.start();
}

}  // namespace host
