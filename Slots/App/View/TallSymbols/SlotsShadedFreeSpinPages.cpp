/*
 * Shows the pages before and after free spins and animates how they open and close. Both pages
 * load a layout, fade in through appear, and wait for a tap on their button. The tap disables the
 * button, fades out the page and the overlay in parallel, and closes the widget after a delay at
 * least as long as those fades. If the page settings have pops set, the page also grows while it
 * opens and closes. The end page animates its two numbers separately from the page picture.
 */
#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

namespace slots {
namespace {

constexpr double FADE_IN_SECONDS = 0.8;
constexpr double FADE_OUT_SECONDS = 0.6;
constexpr double CLOSING_SECONDS = 1.05;  // from the tap until the page is removed
constexpr float OPENING_SCALE = 0.7F;
constexpr float CLOSING_SCALE = 1.25F;

// Starts the page transparent and fades it in. Cascading opacity makes its children fade with it.
// With pops, it grows from 0.7 to full size in the same time, as both actions run in parallel.
void appear(Node& page, const SlotsFreeSpinPage& settings) {
    page.setCascadeOpacity(true);
    page.setOpacity(0);
    page.run(act::fadeIn(FADE_IN_SECONDS));
    if (!settings.pops) return;
    page.setScale(OPENING_SCALE);
    page.run(act::scaleTo(FADE_IN_SECONDS, 1, Ease::out(3)));
}

// Stops the running actions first, because a tap may come while the page is still fading in or
// growing, and the old actions would work against the new ones. Only the fade uses the given
// duration; the growth takes FADE_OUT_SECONDS.
void vanish(Node& page, const SlotsFreeSpinPage& settings, double seconds = FADE_OUT_SECONDS) {
    page.stopActions();
    page.run(act::fadeOut(seconds));
    if (settings.pops) page.run(act::scaleTo(FADE_OUT_SECONDS, CLOSING_SCALE, Ease::in(3)));
}

// Fades the overlay out together with its children.
void fadeOutShadow(Node& shadow) {
    shadow.setCascadeOpacity(true);
    shadow.run(act::fadeOut(0.9));
}

}  // namespace

// ---- start page ------------------------------------------------------------------------------------------

void SlotsShadedFreeSpinStartWidget::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    shadow_ = need(*mainWidget, "shadow");
    imgBg_ = need(*mainWidget, "page");
    btnStart_ = need<Button>(*mainWidget, "start");
    appear(*imgBg_, config().room.startPage);
    SlotsFreeSpinPageParts::startPulse(*btnStart_, 1);
    btnStart_->onTap([this] { onFreeSpinStart(); });
    SlotsFreeSpinPageParts::addTexts(*imgBg_, *btnStart_, config().room.startPage,
                                     config().freeSpinStartPagePos);
    SlotsFreeSpinPageParts::addNumber(*need(*mainWidget, "count"), SlotsFreeSpinPageParts::COMMON_NUMBERS,
                                      std::to_string(state().freeSpinCount()));
}

void SlotsShadedFreeSpinStartWidget::onFreeSpinStart() {
    // The step that opened the page may be gone by the time of the tap. The free spins are then
    // not started from here, but the page still closes.
    if (!flowItem.expired()) delegate.freeSpinStart();
    // A second tap during the fade would start the free spins and the closing sequence again.
    btnStart_->setTouchEnabled(false);
    vanish(*imgBg_, config().room.startPage);
    fadeOutShadow(*shadow_);
    // The delay of 1.05 seconds outlasts the overlay's fade of 0.9 and the page's fade of 0.6, so
    // nothing disappears abruptly.
    run(act::sequence({act::delay(CLOSING_SECONDS), act::call([this] { closeWidget(); })}));
}

// ---- end page --------------------------------------------------------------------------------------------

void SlotsShadedFreeSpinEndWidget::loadPage() {
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinEnd")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    shadow_ = need(*page, "shade");
    imgBg_ = need(*page, "page");
    btnBack_ = need<Button>(*page, "back");
    appear(*imgBg_, config().room.endPage);
    SlotsFreeSpinPageParts::startPulse(*btnBack_);
    btnBack_->onTap([this] { onFreeSpinEnd(); });
    SlotsFreeSpinPageParts::addTexts(*imgBg_, *btnBack_, config().room.endPage, config().freeSpinEndPagePos);

    using namespace SlotsFreeSpinPageParts;
    const SlotsFreeSpinPage& settings = config().room.endPage;
    count_ = addNumber(*need(*page, "count"), COMMON_NUMBERS, std::to_string(freeSpinCount));
    count_->setScale(settings.countScale);
    if (settings.pops) {
        // Replaces the scale set above with a start value, from which the number grows back to
        // countScale along with the page. With a countScale of 0.5, it grows from 0.4 to 0.5.
        count_->setScale(settings.countScale * 0.8F);
        count_->run(act::scaleTo(FADE_IN_SECONDS, settings.countScale, Ease::out(3)));
    }
    win_ = addChips(*need(*page, "win"), COMMON_NUMBERS, chips);
    for (const auto& number : {count_, win_}) fadeIn(*number);
}

void SlotsShadedFreeSpinEndWidget::onFreeSpinEnd() {
    completeSeries();
    const SlotsFreeSpinPage& settings = config().room.endPage;
    btnBack_->setTouchEnabled(false);
    // Without growth, the page takes 0.8 seconds to fade instead of 0.6.
    vanish(*imgBg_, settings, settings.pops ? FADE_OUT_SECONDS : 0.8);
    for (const auto& number : {count_, win_}) {
        // The numbers may still be fading in or growing, so those actions end before the fade-out
        // starts.
        number->stopActions();
        number->run(act::fadeOut(FADE_OUT_SECONDS));
    }
    if (settings.pops) {
        count_->run(act::scaleTo(FADE_OUT_SECONDS, settings.countScale * 1.2F, Ease::in(3)));
        // The scale of this number isn't set here, so its final size is derived from its current
        // one, unlike that of the count.
        win_->run(act::scaleTo(FADE_OUT_SECONDS, win_->scaleX() * CLOSING_SCALE, Ease::in(3)));
    }
    fadeOutShadow(*shadow_);
    run(act::sequence(
        {act::delay(settings.pops ? CLOSING_SECONDS : 0.9), act::call([this] { closeWidget(); })}));
}

}  // namespace slots
