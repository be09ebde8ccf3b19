/*
 * Shows and hides the button of the first-purchase offer. Each update asks the ad manager whether
 * the offer is valid and refreshes the countdown; only a change starts or stops the animation.
 */
#include "Slots/App/Theme/View/Bars/SlotsThemeSaleButton.h"

#include "Common/GlobalConfig.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"

namespace slots {
namespace {

constexpr double TAP_COOLDOWN_SECONDS = 2;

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
    title->setPosition(button_->size().center() + Point{0, 27});
    title->setMaxWidth(164);
    countdown_ = button_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 18.0F));
    countdown_->setPosition(button_->size().center() - Point{0, 30});
    button_->onTap([this] { onSale(); });

    scheduleUpdate();
}

void SlotsThemeSaleButton::update(double) {
    loadFirstPaymentView(adverts().isFirstPaymentOffered());
    countdown_->setText(host::TimeUtility::getHourTimeStringFromSeconds(adverts().getFirstPaymentTimeLeft()));
}

void SlotsThemeSaleButton::loadFirstPaymentView(bool isOffered) {
    // The button's visibility serves as the state, so the animation isn't restarted in each frame.
    // This relies on the fades changing the opacity and not the visibility.
    if (isOffered == button_->visible()) return;
    if (isOffered) {
        runSaleAction();
    } else {
        stopSaleAction();
    }
}

void SlotsThemeSaleButton::runSaleAction() {
    button_->setVisible(true);
    // An earlier run may have been stopped in the middle of a fade or a pause, so opacity and
    // touch are set again.
    button_->setOpacity(255);
    button_->setTouchEnabled(true);
    button_->setPosition(0, -button_->size().height / 2);
    button_->run(act::moveTo(0.5, {0, button_->size().height / 2}));
    const auto setTouch = [this](bool isOn) {
        return act::call([this, isOn] { button_->setTouchEnabled(isOn); });
    };
    // Touch goes off before the button fades out and on only after it is back, so an invisible
    // button can't be tapped. One round takes 10 + 0.2 + 5 + 0.2 = 15.4 seconds.
    run(act::forever(act::sequence({act::delay(10), setTouch(false), act::onNode(button_, act::fadeOut(0.2)),
                                    act::delay(5), act::onNode(button_, act::fadeIn(0.2)), setTouch(true)})));
}

void SlotsThemeSaleButton::stopSaleAction() {
    // The endless cycle runs on this node and the rise on the button, so both have to be stopped.
    stopActions();
    button_->stopActions();
    button_->setVisible(false);
}

void SlotsThemeSaleButton::onSale() {
    if (tapCooldown_.active()) return;
    // The timer does nothing when it ends; it only makes quick repeated taps count as one.
    tapCooldown_ = after(TAP_COOLDOWN_SECONDS, [] {});
    adverts().showFirstPayment();
}

}  // namespace slots
