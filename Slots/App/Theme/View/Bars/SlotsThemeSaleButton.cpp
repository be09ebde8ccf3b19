#include "Slots/App/Theme/View/Bars/SlotsThemeSaleButton.h"

#include "Common/GlobalConfig.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

constexpr double PAUSE_AFTER_TAP = 2;
constexpr float ON_THE_BAR = 133;
constexpr Point TEXT{174, 39};

host::AdManager& adverts() {
    return host::AdManager::sharedInstance();
}

}  // namespace

void SlotsThemeSaleButton::init() {
    button_ = add(create<Sprite>("themeSaleBackground.png"));
    button_->setName("offer");
    button_->setCascadeOpacity(true);
    button_->setVisible(false);
    const auto title = button_->add(create<Label>(I18N("FIRST PURCHASE"), TextStyle::Caption));
    title->setPosition(TEXT + Point{0, 14});
    title->setMaxWidth(170);
    countdown_ = button_->add(create<Label>("", TextStyle::Caption));
    countdown_->setPosition(TEXT - Point{0, 14});
    countdown_->setColor({255, 236, 130});
    host::onPress(*button_, [this] { onSale(); });

    scheduleUpdate();
}

void SlotsThemeSaleButton::update(double dt) {
    if (saleDelay_ > 0) saleDelay_ -= dt;
    const int left = adverts().getFirstPaymentTimeLeft();
    if ((left > 0) != button_->visible()) {
        if (left > 0) {
            runSaleAction();
        } else {
            stopSaleAction();
        }
    }
    countdown_->setText(host::TimeUtility::getHourTimeStringFromSeconds(left));
}

void SlotsThemeSaleButton::runSaleAction() {
    button_->setVisible(true);
    button_->setOpacity(255);
    button_->setTouchEnabled(true);
    button_->setPosition(0, -button_->size().height / 2);
    button_->run(act::moveTo(0.5, {0, ON_THE_BAR}, Ease::backOut()));
    const auto setTouch = [this](bool isOn) {
        return act::call([this, isOn] { button_->setTouchEnabled(isOn); });
    };
    run(act::forever(act::sequence({act::delay(10), setTouch(false), act::on(button_, act::fadeOut(0.2)),
                                    act::delay(5), act::on(button_, act::fadeIn(0.2)), setTouch(true)})));
}

void SlotsThemeSaleButton::stopSaleAction() {
    stopActions();
    button_->stopActions();
    button_->setVisible(false);
}

void SlotsThemeSaleButton::onSale() {
    if (saleDelay_ > 0) return;
    saleDelay_ = PAUSE_AFTER_TAP;
    adverts().showFirstPayment();
}

}  // namespace slots
