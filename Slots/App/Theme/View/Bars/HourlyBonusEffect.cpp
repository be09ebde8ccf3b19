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
                                                 [this](const auto&) { refreshVipHourlyBouns(); });
    setHourlyBounsVisibleState(Look::Unknown);
    scheduleUpdate();
}

void HourlyBonusEffect::addVipTip() {
    vipTip_ = need(*layout_, "vipTip");
    const auto hop = act::sequence({act::moveBy(0.15, {0, 15}), act::moveBy(0.15, {0, -15})});
    vipTip_->run(act::forever(act::sequence({act::delay(2.5), act::repeat(2, hop)})));
}

void HourlyBonusEffect::onEnter() {
    Node::onEnter();
    bonus_->ask();
}

void HourlyBonusEffect::update(double) {
    bonus_->update();
    if (look() != shown_) setHourlyBounsVisibleState(look());
    refreshHourlyBonus();
    need<Label>(*layout_, "time")
        ->setText(shown_ == Look::Counting
                      ? host::TimeUtility::getTimeStringFromSeconds(bonus_->secondsLeft())
                      : "");
}

// Until the server has answered, what the host remembers.
void HourlyBonusEffect::refreshHourlyBonus() {
    constexpr Chips LONG = 10'000;
    const Chips amount =
        bonus_->amount() > 0 ? bonus_->amount() : host::SessionManager::sharedManager().getHourlyBonus();
    const auto label = need<BitmapLabel>(*layout_, "amount");
    label->setText(GameUtil::formatNumberWithFormat(amount));
    label->setScale(amount < LONG ? 1 : 0.8F);
}

HourlyBonusEffect::Look HourlyBonusEffect::look() const {
    if (bonus_->isCollecting()) return Look::Collecting;
    if (bonus_->isReady()) return Look::Ready;
    return bonus_->amount() > 0 ? Look::Counting : Look::Unknown;
}

void HourlyBonusEffect::setHourlyBounsVisibleState(Look look) {
    shown_ = look;
    const bool isNext = look == Look::Counting;
    need<Sprite>(*layout_, "ground")->setPicture(isNext ? "themenextbonus.png" : "themecollectbonus.png");
    need(*layout_, "collect")->setVisible(!isNext);
    need(*layout_, "next")->setVisible(isNext);
    setTouchEnabled(look == Look::Ready);

    host::shakeWhileWaiting(*need(*layout_, "gift"), look == Look::Ready);
    if (const auto ring = findByTag(host::CommonLoadingWidget::NODE_TAG)) ring->remove();
    if (look == Look::Collecting) {
        const auto spinner = add(host::CommonLoadingWidget::create({450, 500}), 10);
        spinner->setScale(0.6F);
        spinner->setPosition(size().center());
    }
    refreshVipHourlyBouns();
}

void HourlyBonusEffect::refreshVipHourlyBouns() {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const int tier = player ? player->getVipLevel() : 0;
    const auto more = std::lround(host::GameConfigManager::getVIPHourlyBonus(tier) * 100) - 100;
    vipTip_->setVisible((shown_ == Look::Ready || shown_ == Look::Collecting) && tier > 0);
    need<Label>(*vipTip_, "vipPercent")->setText("+" + std::to_string(more) + "%");
}

}  // namespace slots
