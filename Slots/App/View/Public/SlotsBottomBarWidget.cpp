#include "Slots/App/View/Public/SlotsBottomBarWidget.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Public/SlotsOwnPlayerView.h"
#include "engine/skeleton/Skeleton.h"
#include "host/service/GameServiceClientManager.h"

namespace slots {
namespace {

const bool registered = BottomBars::all().add<SlotsBottomBarWidget>("SlotsBottomBarWidget");

constexpr float DESIGN_WIDTH = 1136;  // of the layout, which is scaled to the screen's width

}  // namespace

SlotsBottomBarWidget::SlotsBottomBarWidget(SlotsBaseGameView& gameView) : SlotsRoomBottomBar(gameView) {}

void SlotsBottomBarWidget::init() {
    SlotsRoomBottomBar::init();
    loadUI();
}

void SlotsBottomBarWidget::onEnter() {
    SlotsRoomBottomBar::onEnter();
    setLineAndBetLabel();
}

// ---- layout ----------------------------------------------------------------------------------------------

void SlotsBottomBarWidget::loadUI() {
    const auto layout = add(GameUtil::widgetFromLayoutFile("Slots/SlotsCommon/Slots_BottomBar"));
    m_mainLayout = need(*layout, "bar");
    m_mainLayout->setAnchor(0.5F, 0);
    m_mainLayout->setPosition(screenSize().width / 2, 0);
    m_mainLayout->setScale(screenSize().width / DESIGN_WIDTH);
    loadDisplays();
    loadButtons();
    bindWidgets({.spin = need<Button>(*m_mainLayout, "spin"),
                 .payTable = need<Button>(*m_mainLayout, "paytable"),
                 .win = need<Label>(*m_mainLayout, "win"),
                 .freeSpinCount = need<Label>(*m_mainLayout, "freeSpinCount"),
                 .highRoller = need<Sprite>(*m_mainLayout, "highRoller"),
                 .highRollerFire = need<Sprite>(*m_mainLayout, "highRollerFire")});
}

void SlotsBottomBarWidget::loadDisplays() {
    const auto label = [this](const char* name) { return need<Label>(*m_mainLayout, name); };
    labelLine_ = label("lines");
    labelBet_ = label("bet");
    labelTotalBet_ = label("totalBet");
    imgTotalBetBg_ = need(*m_mainLayout, "totalBetField");
    imgWinBg_ = need(*m_mainLayout, "winField");
    imgFreeSpinBg_ = need(*m_mainLayout, "freeSpins");
    const auto head = need(*m_mainLayout, "head");
    delegate.ownPlayer = head->add(create<SlotsOwnPlayerView>(*head, Size{104, 104}, true));
    delegate.ownPlayer->initGiftButton([this] { openShop(); });
}

void SlotsBottomBarWidget::loadButtons() {
    const auto button = [this](const char* name, std::function<void()> onTap) {
        const auto found = need<Button>(*m_mainLayout, name);
        found->onTap(std::move(onTap));
        return found;
    };
    btnAddBet_ = button("betUp", [this] { changeBet(true); });
    btnSubBet_ = button("betDown", [this] { changeBet(false); });
    btnAddLine = button("linesUp", [this] { changeLine(true); });
    btnSubLine = button("linesDown", [this] { changeLine(false); });
    btnBetMax = button("maxBet", [this] { onBetMax(); });
    btnBetMax->setCostly(true);
    if (config().betLineList.size() == 1) {
        btnAddLine->setEnabled(false);
        btnSubLine->setEnabled(false);
    }

    betMaxFlash_ = btnBetMax->add(create<Skeleton>("Slots/SlotsCommon/Spine/btn_maxbet"));
    betMaxFlash_->setPosition(btnBetMax->size().center());
    betMaxFlash_->setVisible(false);
    betMaxFlash_->onEnd([this](int, const std::string&) { betMaxFlash_->setVisible(false); });
}

// ---- bet and lines ---------------------------------------------------------------------------------------

void SlotsBottomBarWidget::setLineAndBetLabel() {
    const int lines = state().betSelection.lines();
    labelBet_->setText(
        GameUtil::formatNumberWithFormat(state().betSelection.bet() * state().highRollerMultiple()));
    labelLine_->setText(std::to_string(lines));
    delegate.lineBoxes->setNumber(lines);
    labelTotalBet_->setText(GameUtil::formatNumberWithFormat(state().getTotalBet()));
}

void SlotsBottomBarWidget::changeBet(bool isUp) {
    changeBetSetting(BetPart::Bet,
                     [isUp] { isUp ? state().betSelection.addBet() : state().betSelection.subBet(); });
}

void SlotsBottomBarWidget::changeLine(bool isUp) {
    changeBetSetting(BetPart::Lines,
                     [isUp] { isUp ? state().betSelection.addLine() : state().betSelection.subLine(); });
}

// Raises the bet to the maximum. If it is already there, spins.
void SlotsBottomBarWidget::onBetMax() {
    const bool hasChanged = changeBetSetting(BetPart::Both, [] { state().betSelection.betMax(); });
    if (hasChanged || !delegate.checkCanPlay()) return;
    betMaxFlash_->setVisible(true);
    betMaxFlash_->play("animation");
    startSpin();
}

void SlotsBottomBarWidget::setButtonEnabled(bool isEnabled) {
    const bool canChangeLines = isEnabled && lineButtonFlag_ && config().betLineList.size() != 1;
    btnAddLine->setEnabled(canChangeLines);
    btnSubLine->setEnabled(canChangeLines);
    btnAddBet_->setEnabled(isEnabled);
    btnSubBet_->setEnabled(isEnabled);
    btnBetMax->setEnabled(isEnabled);
    SlotsRoomBottomBar::setButtonEnabled(isEnabled);
}

// ---- win and free spins ----------------------------------------------------------------------------------

void SlotsBottomBarWidget::showFireOnWin() {
    stopFireOnWin();
    const Point corner = imgWinBg_->position() - imgWinBg_->size().center() - Point{0, 10};
    particleOnWin_ = SlotsRectParticleEffect::addFrameParticle(
        *m_mainLayout, {corner.x, corner.y, 200, 85},
        SlotsRectParticleEffect::Spark{"Common/Particle/slotWin_upper.plist", 300});
    playSound("SlotsAudio_number_upping");
}

void SlotsBottomBarWidget::stopFireOnWin() {
    if (const auto sparks = std::exchange(particleOnWin_, nullptr)) sparks->remove();
    stopSound("SlotsAudio_number_upping");
}

void SlotsBottomBarWidget::setFreespinCountVisible(bool isVisible) {
    imgFreeSpinBg_->setVisible(isVisible);
    labelTotalBet_->setVisible(!isVisible);
    imgTotalBetBg_->setVisible(!isVisible);
    btnBetMax->setVisible(!isVisible);
}

void SlotsBottomBarWidget::openShop() {
    const auto client = host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    if (client && delegate.playerView) delegate.playerView->openGiftView(client->getPlayerId());
}

std::optional<Point> SlotsBottomBarWidget::getWinLabelPosition() const {
    return imgWinBg_->worldPosition();
}

}  // namespace slots
