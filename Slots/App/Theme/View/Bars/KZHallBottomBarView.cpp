/*
 * Adds the hall's own buttons to the bottom bar it inherits and connects them to their targets. A
 * tap leads to the owner's callback, to a modal view or to the widget placed on the button.
 * Messages from the host drive the rest: a bonus lets the gained chips rise beside the button, and
 * a VIP exchange refreshes the player's level.
 */
#include "Slots/App/Theme/View/Bars/KZHallBottomBarView.h"

#include "Common/GameUtil.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Bars/HourlyBonusEffect.h"
#include "Slots/App/Theme/View/Bars/SlotsThemeSaleButton.h"
#include "Slots/App/Theme/View/Public/SlotsThemeDailyQuestView.h"
#include "host/HostEvents.h"
#include "host/view/ModalViewManager.h"
#include "host/widget/PlayerCounters.h"

namespace slots {

KZHallBottomBarView::KZHallBottomBarView(std::function<void()> showWorldMap)
    : showWorldMap_(std::move(showWorldMap)) {}

void KZHallBottomBarView::init() {
    KZBottomBarView::init();
    if (themeGame().currentWorldName() == VIP_WORLD) showVipTier();
    addLayout("SlotsTheme/SlotsThemeHallBar");
    need(panel(), "map")->onTap([this] { showWorldMap_(); });
    need(panel(), "quests")->onTap(onShowMission);
    hourlyBonus_ = need(panel(), "bonus")->add(create<HourlyBonusEffect>());
    need(panel(), "sale")->add(create<SlotsThemeSaleButton>());

    panel().add(create<host::PlayerCounters>(panel(), host::PlayerCounters::Mode::Immediate));
    listen<host::UserBonusChipsExchangeCallbackMessage>(host::events(), [this](const auto& bonus) {
        // The two checks are independent, so one message can start a label for each kind of bonus.
        // The hourly amount comes from the effect on the button, the daily one from the message.
        if (bonus.isHourlyBonus) setBonusAddChipsEffect(hourlyBonus_->lastPaid());
        if (bonus.dailyBonus > 0) setBonusAddChipsEffect(bonus.dailyBonus);
    });
    listen<host::UserVipExchangeCallbackMessage>(host::events(),
                                                 [this](const auto&) { updatePlayerLevel(); });
}

void KZHallBottomBarView::onShowMission() {
    host::ModalViewManager::sharedInstance().showWidget(create<SlotsThemeDailyQuestView>());
}

void KZHallBottomBarView::setBonusAddChipsEffect(Chips chips) {
    const auto label =
        need(panel(), "bonus")
            ->add(create<Label>("+" + GameUtil::formatNumberWithFormat(chips), "Avenir-Black", 36.0F), 10);
    label->setColor({229, 191, 92});
    label->setOutline({70, 20, 10}, 3);  // keeps it readable over bright buttons
    label->setPosition(-220, -20);
    // The label rises by 30, then by 20 more while it fades to an opacity of 80. It removes itself
    // at the end, so nobody has to keep a reference to it.
    label->run(
        act::sequence({act::moveBy(0.5, {0, 30}),
                       act::together({act::moveBy(0.3, {0, 20}), act::fadeTo(0.4, 80)}), act::removeSelf()}));
}

}  // namespace slots
