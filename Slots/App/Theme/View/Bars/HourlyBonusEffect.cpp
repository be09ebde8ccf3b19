#include "Slots/App/Theme/View/Bars/HourlyBonusEffect.h"

#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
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
    bonus_.emplace([this] { return need(*layout_, "gift")->worldPosition(); });
    host::onPress(*this, [this] { bonus_->collect(); });

    vipTip_ = need(*layout_, "vipTip");
    const auto hop = act::sequence(
        {act::moveBy(0.15, {0, 15}, Ease::sineOut()), act::moveBy(0.15, {0, -15}, Ease::sineIn())});
    vipTip_->run(act::forever(act::sequence({act::delay(2.5), act::repeat(2, hop)})));
    listen<host::UserVipExchangeCallbackMessage>(host::events(),
                                                 [this](const auto&) { refreshVipHourlyBouns(); });
    show(Look::Unknown);
    scheduleUpdate();
}

void HourlyBonusEffect::onEnter() {
    Node::onEnter();
    bonus_->ask();
}

void HourlyBonusEffect::update(double) {
    bonus_->update();
    if (look() != shown_) show(look());
    need<Label>(*layout_, "amount")
        ->setText(bonus_->amount() > 0 ? GameUtil::formatNumberWithFormat(bonus_->amount()) : "");
    need<Label>(*layout_, "time")
        ->setText(shown_ == Look::Counting
                      ? host::TimeUtility::getTimeStringFromSeconds(bonus_->secondsLeft())
                      : "");
}

HourlyBonusEffect::Look HourlyBonusEffect::look() const {
    if (bonus_->isCollecting()) return Look::Collecting;
    if (bonus_->isReady()) return Look::Ready;
    return bonus_->amount() > 0 ? Look::Counting : Look::Unknown;
}

void HourlyBonusEffect::show(Look look) {
    shown_ = look;
    const bool isReady = look == Look::Ready || look == Look::Collecting;
    need<Sprite>(*layout_, "ground")->setPicture(isReady ? "themecollectbonus.png" : "themenextbonus.png");
    need(*layout_, "collect")->setVisible(isReady);
    need(*layout_, "next")->setVisible(!isReady);
    setTouchEnabled(look == Look::Ready);

    const auto gift = need(*layout_, "gift");
    host::shakeWhileWaiting(*gift, look == Look::Ready);
    if (const auto ring = findByTag(host::CommonLoadingWidget::NODE_TAG)) ring->remove();
    if (look == Look::Collecting)
        add(host::CommonLoadingWidget::create(size()), 10)->setPosition(gift->position());
    refreshVipHourlyBouns();
}

void HourlyBonusEffect::refreshVipHourlyBouns() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const int tier = player ? player->getVipLevel() : 0;
    const auto more = std::lround(host::GameConfigManager::getVIPHourlyBonus(tier) * 100) - 100;
    vipTip_->setVisible(shown_ == Look::Ready && tier > 0);
    need<Label>(*vipTip_, "vipPercent")->setText("+" + std::to_string(more) + "%");
}

}  // namespace slots
