/*
 * Connects three entries of a bar to the hourly bonus, the wheel and the quests. Taps act on them
 * directly, while update() reads their state anew every frame and passes it to show(), so no tap
 * handler has to refresh the bar. The hourly bonus is an object owned here that needs its own
 * update() before its state is read.
 */
#include "host/widget/HallBonusBar.h"

#include "engine/layout/LayoutLoader.h"
#include "engine/widgets/Label.h"
#include "host/Types.h"
#include "host/platform/TimeUtility.h"
#include "host/session/SessionManager.h"
#include "host/view/GameHallNewFreeSpinWidget.h"
#include "host/view/HallDailyQuestView.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {

SessionManager& session() {
    return SessionManager::sharedManager();
}

}  // namespace

void HallBonusBar::init() {
    layout_ = loadLayout("Hall/BonusBar");
    if (!layout_) layout_ = createEmptyLayout();
    add(layout_);
    setSize(layout_->size());
    setAnchor(0.5F, 0);
    localizeTexts(*layout_);

    // Reads hourlyBonus_ only when tapped, so the handler can be set before the bonus is created
    // below.
    onPress(*need(*layout_, "hourly"), [this] { hourlyBonus_->collect(); });
    onPress(*need(*layout_, "wheel"), [] {
        // Without spins left, a tap only makes the click sound.
        if (session().getLuckySpinCount() > 0) engine::create<GameHallNewFreeSpinWidget>()->show();
    });
    onPress(*need(*layout_, "quests"), [] { engine::create<HallDailyQuestView>()->show(); });

    // Passes a function rather than a point, so the icon's place is worked out when asked for.
    // This has to come before update() runs, which uses the bonus unchecked.
    hourlyBonus_.emplace([this] { return need(*layout_, "hourlyIcon")->worldPosition(); });
    scheduleUpdate();
}

void HallBonusBar::update(double) {
    hourlyBonus_->update();
    show("hourly", hourlyState(), hourlyBonus_->isReady());
    const bool isWheelReady = session().getLuckySpinCount() > 0;
    show("wheel", localized(isWheelReady ? "SPIN" : "TOMORROW"), isWheelReady);
    const PlayerInfo* player = session().getPlayerInfo();
    const bool isQuestDone = player && player->hasFinishedQuest();
    show("quests", localized(isQuestDone ? "CLAIM" : "OPEN"), isQuestDone);
}

std::string HallBonusBar::hourlyState() const {
    // With no amount there is neither a reward nor a time to show.
    if (hourlyBonus_->amount() == 0) return "";
    return hourlyBonus_->isReady() ? withCommas(hourlyBonus_->amount())
                                   : TimeUtility::getTimeStringFromSeconds(hourlyBonus_->secondsLeft());
}

void HallBonusBar::show(const std::string& name, const std::string& state, bool hasReward) {
    // The layout names its parts by prefix: "wheel" leads to "wheelState" and "wheelIcon".
    need<Label>(*layout_, name + "State")->setText(state);
    setShaking(*need(*layout_, name + "Icon"), hasReward);
}

}  // namespace host
