#include "Slots/App/View/Town/SlotsTownBottomBarWidget.h"

#include <fmt/format.h>

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Town/SlotsTownGameView.h"
#include "Slots/App/View/Town/SlotsTownSpinItemsWidget.h"
#include "Slots/App/View/Town/SlotsTownStateManager.h"
#include "engine/layout/LayoutLoader.h"

namespace slots {
namespace {

const bool registered = BottomBars::all().add<SlotsTownBottomBarWidget>("SlotsTownBottomBarWidget");

constexpr float TITLE_WIDTH = 70;
constexpr float RAISED = 5;  // the button's face over its middle, unless it is held down

}  // namespace

void SlotsTownBottomBarWidget::loadUI() {
    SlotsBottomBarWidget::loadUI();
    need<Sprite>(*m_mainLayout, "linesCaption")->setPicture("reels.png");
    std::string title = I18N("BONUS BET");
    std::ranges::replace(title, ' ', '\n');  // the button is high rather than wide
    btnBetMax->setTitle(title, 26, BLACK);
    btnBetMax->title()->setFont(GLOBAL_FONT_NAME_IOS());
    btnBetMax->title()->setAlign(Align::Center);
    btnBetMax->title()->setMaxWidth(TITLE_WIDTH);
    btnBetMax->setDisabledPicture("bonus_bet_0003.png");
    showBonusBet(townState().isBonusBetActive);
}

// ---- reels -----------------------------------------------------------------------------------------------

void SlotsTownBottomBarWidget::changeLine(bool isUp) {
    if (!delegate.checkCanPlay()) return;
    SlotsBottomBarWidget::changeLine(isUp);
    showBetLines();
}

void SlotsTownBottomBarWidget::showBetLines() {
    const int reels = state().stake.lines();
    clearBetLines();
    reelRange_ = delegate.add(create<Sprite>(machineResource(fmt::format("reels_{:04}.png", reels))),
                              SlotsWidgetZIndex::TopBar - 1);
    reelRange_->setPosition(screenSize().center());
    static_cast<SlotsTownSpinItemsWidget&>(*delegate.spinItemsView).drawMask(reels);
}

void SlotsTownBottomBarWidget::clearBetLines() {
    if (const auto picture = std::exchange(reelRange_, nullptr)) picture->remove();
}

void SlotsTownBottomBarWidget::startSpin() {
    SlotsBottomBarWidget::startSpin();
    clearBetLines();
}

// ---- bonus bet -------------------------------------------------------------------------------------------

// It plays all reels, and keeps them when it is taken back.
void SlotsTownBottomBarWidget::onBetMax() {
    if (!delegate.checkCanPlay()) return;
    auto& town = townState();
    town.isBonusBetActive = !town.isBonusBetActive;
    showBonusBet(town.isBonusBetActive);
    static_cast<SlotsTownGameView&>(delegate).showBonusBetInfo(town.isBonusBetActive);
    town.stake.takeMostLines();
    showBetLines();
    playSound("slotsAudio_bonus_bet");
    changeBetSetting(true, false);
}

void SlotsTownBottomBarWidget::showBonusBet(bool isActive) {
    const char* up = "bonus_bet_0001.png";
    const char* down = "bonus_bet_0002.png";
    btnBetMax->setNormalPicture(isActive ? down : up);
    btnBetMax->setPressedPicture(isActive ? up : down);
    placeTitle(!isActive);
    btnAddLine->setEnabled(!isActive);
    btnSubLine->setEnabled(!isActive);
}

void SlotsTownBottomBarWidget::placeTitle(bool isRaised) {
    btnBetMax->title()->setPosition(btnBetMax->size().center() + Point{0, isRaised ? RAISED : 0});
}

void SlotsTownBottomBarWidget::setButtonEnabled(bool isEnabled) {
    SlotsBottomBarWidget::setButtonEnabled(isEnabled);
    const bool isActive = townState().isBonusBetActive;
    if (isActive) {
        btnAddLine->setEnabled(false);
        btnSubLine->setEnabled(false);
    }
    placeTitle(isEnabled && !isActive);
}

// ---- total bet -------------------------------------------------------------------------------------------

void SlotsTownBottomBarWidget::setLineAndBetLabel() {
    SlotsBottomBarWidget::setLineAndBetLabel();
    if (config().betCreditList.size() < static_cast<std::size_t>(state().stake.lines())) return;
    labelTotalBet->setText(GameUtil::formatNumberWithFormat(state().getTotalBet()));
}

}  // namespace slots
