#include "Slots/App/Theme/View/Bars/HourlyBonusEffect.h"

#include <cmath>

#include "Common/GameUtil.h"
#include "engine/widgets/BitmapLabel.h"
#include "host/HostEvents.h"
#include "host/platform/TimeUtility.h"
#include "host/session/GameConfigManager.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"
#include "host/widget/LoadingWidget.h"

namespace slots {

void HourlyBonusEffect::init() {
    layout_ = add(GameUtil::widgetFromLayoutFile("SlotsTheme/SlotsThemeHourlyBonus"));
    host::localizeTexts(*layout_);
    setSize(layout_->size());
    setAnchor(0.5F, 0.5F);
    setName("hourly");
    bonus_.emplace([this] { return worldPosition(); });
    onTap([this] { bonus_->collect(); });

    addVipTip();
    listen<host::UserVipExchangeCallbackMessage>(host::events(),
                                                 [this](const auto&) { refreshVipHourlyBonus(); });
    setHourlyBonusVisibleState(State::Unknown);
    scheduleUpdate();
}

void HourlyBonusEffect::addVipTip() {
    vipTip_ = need(*layout_, "vipTip");
    const auto hop = act::sequence({act::moveBy(0.15, {0, 15}), act::moveBy(0.15, {0, -15})});
    vipTip_->run(act::forever(act::sequence({act::delay(2.5), act::repeat(2, hop)})));
}

void HourlyBonusEffect::update(double) {
    bonus_->update();
    if (currentState() != shownState_) setHourlyBonusVisibleState(currentState());
    refreshHourlyBonus();
    need<Label>(*layout_, "time")
        ->setText(shownState_ == State::Counting
                      ? host::TimeUtility::getTimeStringFromSeconds(bonus_->secondsLeft())
                      : "");
}

// Shows the amount. Until the server has responded, it is the one that the host has stored.
void HourlyBonusEffect::refreshHourlyBonus() {
    constexpr Chips MAX_FULL_SIZE_AMOUNT = 10'000;
    const Chips amount =
        bonus_->amount() > 0 ? bonus_->amount() : host::SessionManager::sharedManager().getHourlyBonus();
    const auto label = need<BitmapLabel>(*layout_, "amount");
    label->setText(GameUtil::formatNumberWithFormat(amount));
    label->setScale(amount < MAX_FULL_SIZE_AMOUNT ? 1 : 0.8F);
}

HourlyBonusEffect::State HourlyBonusEffect::currentState() const {
    if (bonus_->isCollecting()) return State::Collecting;
    if (bonus_->isReady()) return State::Ready;
    return bonus_->amount() > 0 ? State::Counting : State::Unknown;
}

void HourlyBonusEffect::setHourlyBonusVisibleState(State look) {
    shownState_ = look;
    const bool isCounting = look == State::Counting;
    need<Sprite>(*layout_, "ground")->setPicture(isCounting ? "themenextbonus.png" : "themecollectbonus.png");
    need(*layout_, "collect")->setVisible(!isCounting);
    need(*layout_, "next")->setVisible(isCounting);
    setTouchEnabled(look == State::Ready);

    host::setShaking(*need(*layout_, "gift"), look == State::Ready);
    if (const auto ring = findByTag(host::CommonLoadingWidget::NODE_TAG)) ring->remove();
    if (look == State::Collecting) {
        const auto spinner = add(host::CommonLoadingWidget::create({450, 500}), 10);
        spinner->setScale(0.6F);
        spinner->setPosition(size().center());
    }
    refreshVipHourlyBonus();
}

void HourlyBonusEffect::refreshVipHourlyBonus() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const int tier = player ? player->getVipLevel() : 0;
    const auto more = std::lround(host::GameConfigManager::getVIPHourlyBonus(tier) * 100) - 100;
    vipTip_->setVisible((shownState_ == State::Ready || shownState_ == State::Collecting) && tier > 0);
    need<Label>(*vipTip_, "vipPercent")->setText("+" + std::to_string(more) + "%");
}

}  // namespace slots
