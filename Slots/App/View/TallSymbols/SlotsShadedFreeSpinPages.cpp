#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Effect/SlotsParty.h"

namespace slots {
namespace {

constexpr double FADE_IN = 0.8;
constexpr double FADE_OUT = 0.6;
constexpr double PAGE_GOES = 1.05;  // from the tap to its end
constexpr float SMALL = 0.7F;
constexpr double HERO_AT = 0.3;

void appear(Node& page) {
    page.setCascadeOpacity(true);
    page.setOpacity(0);
    page.setScale(SMALL);
    page.run(act::fadeIn(FADE_IN, Ease::sineOut()));
    page.run(act::scaleTo(FADE_IN, 1, Ease::out(3)));
}

void vanish(Node& page, const SlotsFreeSpinPage& row) {
    page.run(act::fadeOut(FADE_OUT));
    page.run(act::scaleTo(FADE_OUT, row.leaveScale, Ease::in(3)));
}

// With the world and the light that lie on it.
void lift(Node& shadow) {
    shadow.setCascadeOpacity(true);
    shadow.run(act::fadeOut(0.9));
}

}  // namespace

// ---- before ----------------------------------------------------------------------------------------------

void SlotsShadedFreeSpinStartWidget::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    shadow_ = need(*mainWidget, "shadow");
    imgBg_ = need(*mainWidget, "page");
    btnStart_ = need<Button>(*mainWidget, "start");
    appear(*imgBg_);
    SlotsParty::dress(*mainWidget, HERO_AT);
    SlotsFreeSpinPageParts::startPulse(*btnStart_, [this] { onFreeSpinStart(); });
    SlotsFreeSpinPageParts::addTexts(*imgBg_, *btnStart_, config().room.startPage,
                                     config().freeSpinStartPagePos);
    const auto number = need(*mainWidget, "count");
    SlotsFreeSpinPageParts::addNumber(*number, std::to_string(state().freeSpinCount()));
    SlotsFreeSpinPageParts::startBeating(*number);
}

void SlotsShadedFreeSpinStartWidget::onFreeSpinStart() {
    btnStart_->setTouchEnabled(false);
    vanish(*imgBg_, config().room.startPage);
    lift(*shadow_);
    run(act::sequence({act::delay(PAGE_GOES), act::call([this] { closeWidget(); })}));
}

// ---- after -----------------------------------------------------------------------------------------------

void SlotsShadedFreeSpinEndWidget::loadPage() {
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinEnd")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    shadow_ = need(*page, "shade");
    imgBg_ = need(*page, "page");
    btnBack_ = need<Button>(*page, "back");
    appear(*imgBg_);
    const auto hero = SlotsParty::dress(*page, HERO_AT, chips > 0);
    if (hero && chips > 0) SlotsParty::rejoice(*hero);
    SlotsFreeSpinPageParts::startPulse(*btnBack_, [this] { onFreeSpinEnd(); });
    SlotsFreeSpinPageParts::addTexts(*imgBg_, *btnBack_, words(), config().freeSpinEndPagePos);

    const auto count =
        SlotsFreeSpinPageParts::addNumber(*need(*page, "count"), std::to_string(freeSpinCount));
    count->setScale(config().freespinEndCountLabelScale);
    const auto win = SlotsFreeSpinPageParts::addChips(*need(*page, "win"), chips);
    win->setScale(std::min(win->scaleX(), config().freespinEndWinLabelScale));
    SlotsFreeSpinPageParts::joinSpinsPlayed(*imgBg_, *need(*page, "count"), *need(*page, "win"));
    if (chips == 0) putComfortInPlaceOf(*need(*page, "win"), *imgBg_);
}

void SlotsShadedFreeSpinEndWidget::onFreeSpinEnd() {
    btnBack_->setTouchEnabled(false);
    vanish(*imgBg_, config().room.endPage);
    lift(*shadow_);
    run(act::sequence({act::delay(PAGE_GOES), act::call([this] { closeWidget(); })}));
}

}  // namespace slots
