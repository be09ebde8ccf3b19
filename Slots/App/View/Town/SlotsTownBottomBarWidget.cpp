/*
 * Adapts the common bottom bar to a machine on which reels are bought. The number from
 * betSelection.lines() chooses both the picture over the table and the mask on the reels.
 * btnBetMax becomes a switch for isBonusBetActive, which is kept in the town state, so loadUI()
 * and setButtonEnabled() can restore the matching look from it. While it is on, the buttons for
 * adding and removing reels stay disabled.
 */
#include "Slots/App/View/Town/SlotsTownBottomBarWidget.h"

#include <fmt/format.h>

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Town/SlotsTownGameView.h"
#include "Slots/App/View/Town/SlotsTownSpinItemsWidget.h"
#include "Slots/App/View/Town/SlotsTownStateManager.h"
#include "engine/layout/LayoutLoader.h"

namespace slots {
namespace {

// Its initializer does the work: it adds the class to the list under this name.
const bool registered = BottomBars::all().add<SlotsTownBottomBarWidget>("SlotsTownBottomBarWidget");

constexpr float TITLE_WIDTH = 70;
constexpr float RAISED_TITLE_OFFSET = 5;  // while the button is enabled and the bonus bet is off

}  // namespace

void SlotsTownBottomBarWidget::loadUI() {
    SlotsBottomBarWidget::loadUI();
    need<Sprite>(*m_mainLayout, "linesCaption")->setPicture("reels.png");
    std::string title = I18N("BONUS BET");
    // Done after the translation, so it works on the words of the current language: "BONUS BET"
    // becomes two lines.
    std::ranges::replace(title, ' ', '\n');  // one word a line, as the button is narrow
    btnBetMax->setTitle(title, 26, BLACK);
    btnBetMax->title()->setFont(GLOBAL_FONT_NAME_IOS());
    btnBetMax->title()->setAlign(Align::Center);
    btnBetMax->title()->setMaxWidth(TITLE_WIDTH);
    btnBetMax->setDisabledPicture("bonus_bet_0003.png");
    // Comes after the title has been set, as it also positions the title.
    showBonusBet(townState().isBonusBetActive);
    // The sprite lies on a layer of the game view, not in this bar, and stays hidden until
    // showBetLines() gives it a picture.
    reelRange_ = delegate.addLayerOverTable(SlotsWidgetZIndex::TopBar - 1)->add(create<Sprite>());
    reelRange_->setPosition(screenSize().center());
    reelRange_->setVisible(false);
}

// ---- reels -----------------------------------------------------------------------------------------------

void SlotsTownBottomBarWidget::showBetLines(bool isShown) {
    SlotsBottomBarWidget::showBetLines(isShown);
    // Hiding the lines leaves the picture of the reels in place, as startSpin() is what hides it.
    if (!isShown) return;
    const int reels = state().betSelection.lines();
    // The number is padded to four digits, so 3 reels give "reels_0003.png".
    reelRange_->setPicture(machineResource(fmt::format("reels_{:04}.png", reels)));
    reelRange_->setVisible(true);
    // The cast is unchecked and relies on SlotsTownGameView::createSpinItemsView(), which creates
    // this type.
    static_cast<SlotsTownSpinItemsWidget&>(*delegate.spinItemsView).drawMask(reels);
}

void SlotsTownBottomBarWidget::startSpin() {
    SlotsBottomBarWidget::startSpin();
    clearBetLines();
}

void SlotsTownBottomBarWidget::clearBetLines() {
    reelRange_->setVisible(false);
}

// ---- bonus bet -------------------------------------------------------------------------------------------

// Toggles the bonus bet, which selects all reels. They stay selected when it is turned off.
void SlotsTownBottomBarWidget::onBetMax() {
    changeBetSetting(BetPart::Both, [this] {
        auto& town = townState();
        town.isBonusBetActive = !town.isBonusBetActive;
        showBonusBet(town.isBonusBetActive);
        viewAs<SlotsTownGameView>(delegate).showBonusBetInfo(town.isBonusBetActive);
        town.betSelection.selectMaxLines();
        playSound("slotsAudio_bonus_bet");
    });
}

// The pressed picture is the normal picture of the opposite state, so the button already shows
// under the finger what the tap will switch to.
void SlotsTownBottomBarWidget::showBonusBet(bool isActive) {
    const char* up = "bonus_bet_0001.png";
    const char* down = "bonus_bet_0002.png";
    btnBetMax->setNormalPicture(isActive ? down : up);
    btnBetMax->setPressedPicture(isActive ? up : down);
    placeTitle(!isActive);
    // The bonus bet is played with all reels, so their number must not change while it is on.
    btnAddLine->setEnabled(!isActive);
    btnSubLine->setEnabled(!isActive);
}

void SlotsTownBottomBarWidget::placeTitle(bool isRaised) {
    btnBetMax->title()->setPosition(btnBetMax->size().center() +
                                    Point{0, isRaised ? RAISED_TITLE_OFFSET : 0});
}

void SlotsTownBottomBarWidget::setButtonEnabled(bool isEnabled) {
    SlotsBottomBarWidget::setButtonEnabled(isEnabled);
    const bool isActive = townState().isBonusBetActive;
    // The call to the base class may just have enabled these two buttons, so they are disabled
    // again afterwards. With the bonus bet off, its result stands.
    if (isActive) {
        btnAddLine->setEnabled(false);
        btnSubLine->setEnabled(false);
    }
    // The title is raised by 5 only if the bar is enabled and the bonus bet is off. In the other
    // three cases it sits in the button's centre.
    placeTitle(isEnabled && !isActive);
}

}  // namespace slots
