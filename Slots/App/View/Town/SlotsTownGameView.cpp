/*
 * Extends the common game view with two lanterns, a message about the bonus bet, red packets and
 * the choice of a dish. spinCompleted() queues steps in the workflow, whose sort values put the
 * red packets before the multiplier and both before ChipsUpping. The number of waiting free-spin
 * series, retriggerCount(), feeds one lantern and decides what follows a series: if one is waiting
 * when the current one has no spins left, the start page opens again. Its chooseDish() then starts
 * the next series.
 */
#include "Slots/App/View/Town/SlotsTownGameView.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "Slots/App/View/Town/SlotsTownLantern.h"
#include "Slots/App/View/Town/SlotsTownSpinItemsWidget.h"
#include "Slots/App/View/Town/SlotsTownStateManager.h"
#include "host/session/PlayerSettings.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsTownGameView>("SlotsTownGameView");

// Number of the symbol in the spin results, and also in the name of its picture, "Slots_6.png".
constexpr int RED_PACKET = 6;
// Reels are counted from 1, so the red packets come from reels 1 and 5.
constexpr int LAST_REEL = 5;
constexpr float LANTERN_SIDE_MARGIN = 70;
constexpr float LANTERN_TOP_MARGIN = 20;
constexpr float LANTERN_CENTER_OFFSET = 100;

// Overshoots to 1.2 and settles at 1, in 0.4 seconds altogether. refreshRetriggerCount() relies on
// this length.
Ref<Action> popUp() {
    return act::sequence({act::scaleTo(0.3, 1.2F), act::scaleTo(0.1, 1)});
}

}  // namespace

// ---- the screen ------------------------------------------------------------------------------------------

void SlotsTownGameView::loadBg() {
    SlotsBaseGameView::loadBg();
    retriggerLantern_ = addLantern("Slots_freespin_retrigger_bg", LANTERN_SIDE_MARGIN);
    multiplierLantern_ = addLantern("Slots_freespin_multiply_bg", screenSize().width - LANTERN_SIDE_MARGIN);

    bonusBetInfo_ = add(create<Sprite>("bonusBetInfo_bg.png"), SlotsWidgetZIndex::SmallEffect);
    bonusBetInfo_->setPosition(screenSize().center());
    bonusBetInfo_->setCascadeOpacity(true);
    bonusBetInfo_->setVisible(false);
    bonusBetInfoText_ = bonusBetInfo_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 32.0F));
    bonusBetInfoText_->setPosition(bonusBetInfo_->size().center());
    bonusBetInfoText_->setMaxWidth(bonusBetInfo_->size().width * 0.85F);
}

Ref<SlotsTownLantern> SlotsTownGameView::addLantern(const char* picture, float x) {
    const auto lantern = add(create<SlotsTownLantern>(picture), SlotsWidgetZIndex::Background + 1);
    lantern->setPosition(x, screenSize().height - LANTERN_TOP_MARGIN);
    lantern->setVisible(false);
    return lantern;
}

void SlotsTownGameView::showLanterns(bool isShow) {
    for (const auto& lantern : {retriggerLantern_, multiplierLantern_}) lantern->setVisible(isShow);
    // The count may have changed while the lanterns were hidden.
    setRetriggerCount();
}

Ref<SlotsSpinItemsWidget> SlotsTownGameView::createSpinItemsView() {
    // loadTable(), spinCompleted() and the bottom bar cast spinItemsView to this type without a
    // check.
    return create<SlotsTownSpinItemsWidget>(*this);
}

void SlotsTownGameView::loadTable() {
    SlotsBaseGameView::loadTable();
    // Draws the mask for the initial bet. Later changes are drawn by the bottom bar's
    // showBetLines().
    static_cast<SlotsTownSpinItemsWidget&>(*spinItemsView).drawMask(state().betSelection.lines());
}

// Shows the boxes on both sides of the reels, which contain the number of played reels.
void SlotsTownGameView::loadLineBox() {
    SlotsBaseGameView::loadLineBox();
    for (const auto& box : lineBoxes->boxes()) box->setVisible(true);
}

void SlotsTownGameView::showBonusBetInfo(bool isActive) {
    bonusBetInfoText_->setText(I18N(isActive ? "BONUS BET ENABLED" : "BONUS BET DISABLED"));
    // A second toggle within two seconds finds the message half faded. Its fade has to be stopped
    // and its opacity restored, or the new text would start out dim.
    bonusBetInfo_->stopActions();
    bonusBetInfo_->setVisible(true);
    bonusBetInfo_->setOpacity(255);
    bonusBetInfo_->run(act::fadeOut(2, Ease::sineIn()));
}

// Shows a tip about the bonus bet instead of the one about auto spins.
void SlotsTownGameView::showAutoSpinTip() {
    if (host::PlayerSettings::sharedInstance().getIsSlotTipRemove()) return;
    constexpr float ABOVE_BOTTOM = 180;
    constexpr float HAND_FROM_EDGE = 315, TIP_FROM_EDGE = 270;
    const float width = screenSize().width;
    // Offsets and sizes share this factor to stay aligned with the bar. At a width of 1136 the
    // hand is at (821, 180), and at 2272 it is at (1642, 360) and twice as large.
    const float barScale = width / 1136;  // scale of the bottom bar, which grows with the screen's width
    const auto hand = add(create<Sprite>("bonus_bet_hand.png"), SlotsWidgetZIndex::SmallEffect);
    hand->setPosition(width - HAND_FROM_EDGE * barScale, ABOVE_BOTTOM * barScale);
    hand->setScale(barScale);
    hand->run(act::repeat(2, act::sequence({act::moveBy(0.5, {0, 20}), act::moveBy(0.5, {0, -20})})));
    SlotsAutoSpinTip::onTipRemove(*hand);

    const auto tip = add(create<Sprite>("bonus_bet_tips.png"), SlotsWidgetZIndex::SmallEffect);
    // Anchored at its left edge, so the tip begins 45 units to the right of the hand's position,
    // whatever the width of its picture.
    tip->setAnchor(0, 0.5F);
    tip->setPosition(width - TIP_FROM_EDGE * barScale, ABOVE_BOTTOM * barScale);
    tip->setScale(barScale);
    tip->add(create<Sprite>("bonus_bet_tips_text.png"))->setPosition(tip->size().center());
    SlotsAutoSpinTip::onTipRemove(*tip);
}

// ---- spins and their results -----------------------------------------------------------------------------

void SlotsTownGameView::startSpin() {
    // Clears the multiplier of the previous spin before the reels start. The new one appears in
    // the SetMultiFlow step.
    resetFreeSpinMulti();
    SlotsBaseGameView::startSpin();
}

void SlotsTownGameView::spinCompleted(bool isTimeout) {
    SlotsBaseGameView::spinCompleted(isTimeout);
    // After a timeout there is no result to show, so none of the steps below are added.
    if (isTimeout) return;
    lineView->showAllElementRect();
    static_cast<SlotsTownSpinItemsWidget&>(*spinItemsView).showAllWinAnimation();
    addRedPacketFlow();
    addSetMultiFlow();
    addRetriggerFlow();
}

void SlotsTownGameView::addSetMultiFlow() {
    // Queued after normal spins too, where it has no visible effect, as the lantern is hidden
    // then.
    workflow.addHandlerFlow({.name = "SetMultiFlow", .sort = SlotsWorkflowSort::ChipsUpping - 1},
                            [this] { refreshFreeSpinMulti(); });
}

void SlotsTownGameView::refreshFreeSpinMulti() {
    multiplierLantern_->show(townState().freeSpinMult);
}

void SlotsTownGameView::resetFreeSpinMulti() {
    multiplierLantern_->show(0);
}

void SlotsTownGameView::addRedPacketFlow() {
    if (!isFreeSpin() || townState().redPacket <= 0) return;
    // Blocks the workflow for 2 seconds: the packets take 0.9 seconds to reach the middle, which
    // leaves 1.1 for the animation of their opening.
    workflow.addHandlerFlow({.name = "RedPacketFlow",
                             .sort = SlotsWorkflowSort::ChipsUpping - 2,
                             .duration = 2,
                             .isBlocking = true},
                            [this] { playRedPacketAnimation(); });
}

void SlotsTownGameView::playRedPacketAnimation() {
    flyRedPacket(1);
    flyRedPacket(LAST_REEL);
    // Equals the growth of 0.3 and the flight of 0.6 seconds in flyRedPacket(). If those change,
    // this has to change with them.
    after(0.9, [this] { openRedPackets(); });
}

// Lets the lowest red packet on the reel fly to the middle of the reel.
void SlotsTownGameView::flyRedPacket(int column) {
    constexpr float ABOVE_MIDDLE = 17;
    // Row 3 is the lowest, and the search goes upwards. With packets in rows 1 and 2 it stops at
    // 2.
    int row = 3;
    while (row > 0 && state().getSpinResult(column, row) != RED_PACKET) --row;
    const Point cell = spinItemsView->getElementDefaultPosition(column, row);
    // The reels and the effect layer have different coordinate systems, so the position goes
    // through world coordinates.
    const Point from = featureEffectLayer->toLocal(spinItemsView->itemPanel->toWorld(cell)) + Point{5, 5};
    const auto packet = featureEffectLayer->add(create<Sprite>("Slots_6.png"));
    packet->setPosition(from);
    // The packet starts at the size of the symbols on the reels, so it seems to lift off from its
    // cell.
    packet->setScale(config().symbolSize * tableScale());
    packet->run(act::sequence({act::scaleTo(0.3, 1.4F),
                               act::moveTo(0.6, {from.x, screenSize().height / 2 + ABOVE_MIDDLE}),
                               act::removeSelf()}));
}

void SlotsTownGameView::openRedPackets() {
    constexpr Size ANIMATION_SIZE{400, 200};
    playSound("SlotsAudio_redpacker");
    const auto stage = featureEffectLayer->add(create<Node>());
    // The animation is drawn from the stage's origin, so the stage is moved back by half the size,
    // (200, 100), to centre it.
    stage->setPosition(screenSize().center() - ANIMATION_SIZE.center());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    // The player is shared with other pages, which set parents of their own, so the parent is set
    // before each animation.
    player.setEffectParentWidget(stage);
    player.playAnimationByType(machineResource("animation"), 0, 0, ANIMATION_SIZE.width,
                               ANIMATION_SIZE.height, 1);
}

// ---- retriggers ------------------------------------------------------------------------------------------

void SlotsTownGameView::addRetriggerFlow() {
    if (!isFreeSpin() || !state().hasNewFreeSpins()) return;
    workflow.addHandlerFlow({.name = "SetRetriggerFlow", .sort = SlotsWorkflowSort::ScatterElement + 1},
                            [this] { refreshRetriggerCount(); });
}

// Announces the new free spins in the middle of the screen. A "+1" flies from there into the lantern.
void SlotsTownGameView::refreshRetriggerCount() {
    const Point center = screenSize().center();
    const auto title = featureEffectLayer->add(create<Sprite>("retrigger.png"));
    title->setPosition(center);
    title->setScale(0);
    // The title needs 0.4 seconds to pop up and 0.4 to fade. The "+1" starts popping up when the
    // fade begins.
    title->run(act::sequence({popUp(), act::fadeOut(0.4), act::removeSelf()}));

    const auto plus = featureEffectLayer->add(create<Sprite>("retrigger+1.png"));
    plus->setPosition(center - Point{0, plus->size().height / 2});
    plus->setScale(0);
    // The lantern's position is 20 below the screen's top edge. The target is 80 lower, on the
    // lantern's body.
    const Point lanternCenter{retriggerLantern_->position().x, screenSize().height - LANTERN_CENTER_OFFSET};
    // The lantern keeps its old number until the "+1" arrives, 0.4 + 0.4 + 0.1 = 0.9 seconds after
    // the start.
    plus->run(act::sequence({act::delay(0.4), popUp(), act::moveTo(0.1, lanternCenter),
                             act::call([this] { setRetriggerCount(); }), act::removeSelf()}));
}

// Shows the total from the state instead of adding one, so extra calls do no harm.
void SlotsTownGameView::setRetriggerCount() {
    retriggerLantern_->show(state().retriggerCount());
}

// ---- dishes ----------------------------------------------------------------------------------------------

// Whether the current free-spin series has ended and the player has won another one, for which they must
// choose a dish.
bool SlotsTownGameView::hasPendingDish() const {
    // With no spins left and 2 series waiting this is true. With 3 spins left it is false, as the
    // current series is played to its end first.
    return isFreeSpin() && state().freeSpinCount() == 0 && state().retriggerCount() > 0;
}

void SlotsTownGameView::addFreespinStartFlow() {
    if (!hasPendingDish()) return SlotsBaseGameView::addFreespinStartFlow();
    // The step may already be in the workflow, and a second one would ask for a dish twice.
    if (!workflow.getFlowByName(SlotsStep::FreeSpinStart)) addStartPageFlow();
}

void SlotsTownGameView::addStartPageFlow() {
    constexpr double ANNOUNCEMENT_SECONDS = 1;  // for free spins won in free spins
    const auto step = pushStartPage();
    step->zOrder = SlotsWidgetZIndex::BottomBar - 1;
    // Long enough for refreshRetriggerCount(), whose "+1" reaches the lantern after 0.9 seconds.
    if (isFreeSpin() && state().hasNewFreeSpins()) step->delayTime = ANNOUNCEMENT_SECONDS;
}

void SlotsTownGameView::chooseDish(int dish) {
    // The state changes first, as the lantern reads its number from there.
    townState().startFeatureGame(dish);
    setRetriggerCount();
}

// Opens the choice of a dish if another free-spin series is pending. Needed after a spin whose response was
// lost, as such a spin adds no steps.
void SlotsTownGameView::addAutoSpinFlow() {
    if (!hasPendingDish()) return SlotsBaseGameView::addAutoSpinFlow();
    addFreespinStartFlow();
    addAutoFreespinFlow();
}

void SlotsTownGameView::checkFreespin() {
    // Unlike hasPendingDish(), this ignores the spins left in the current series: one waiting
    // series is enough to skip the check of the base class.
    const bool hasNextSeries = isFreeSpin() && state().retriggerCount() > 0;
    if (!hasNextSeries) SlotsBaseGameView::checkFreespin();
}

}  // namespace slots
