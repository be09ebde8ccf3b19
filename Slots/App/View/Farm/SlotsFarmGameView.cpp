/*
 * Builds the farm's machine screen and moves its parts between their normal, free-spin and
 * off-screen places. loadBg and loadTable record the resting positions, from which the later
 * placements are calculated, so both must run before placeBarn or prepareToEnterRoom. On entry,
 * prepareToEnterRoom displaces the parts and showEnterRoomAnimation brings them back by the same
 * distances. Around each spin the screen refreshes the crop and starts the win animations. After
 * the egg and flower games it puts the table together again.
 */
#include "Slots/App/View/Farm/SlotsFarmGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBarAnimations.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmSpinItemsWidget.h"
#include "Slots/App/View/Farm/SlotsFarmUserJackpotSprite.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsFarmGameView>("SlotsFarmGameView");

constexpr double SCATTER_SECONDS = 9;
constexpr double FREE_SPIN_SCATTER_SECONDS = 4.5;
constexpr double ENTRY_DELAY_SECONDS = 1.3;  // until the gate of the loading page opens
constexpr double ENTRY_SECONDS = 3.4;
constexpr double SYMBOL_FALL_SECONDS = 2.2;  // until the last symbol has landed

constexpr Point FREE_SPIN_FRAME_OFFSET{45, 0};
constexpr Point FREE_SPIN_BACKGROUND_OFFSET{60, -18};
constexpr Point FREE_SPIN_REELS_OFFSET{50, 0};

constexpr int EGG_GAME = 2;
constexpr int FLOWER_GAME = 3;

}  // namespace

// Defined here, where SlotsFarmUserJackpotSprite is a complete type. The header only declares it,
// and the unique_ptr member needs the full type to delete it.
SlotsFarmGameView::SlotsFarmGameView() = default;
SlotsFarmGameView::~SlotsFarmGameView() = default;

// ---- the barn --------------------------------------------------------------------------------------------

void SlotsFarmGameView::loadBg() {
    SlotsEasyBonusGameView::loadBg();
    // The base class has placed the sprites by now, so these are their resting positions. Reading
    // them after an animation has started would record a displaced barn.
    framePosition_ = tableFg->position();
    backgroundPosition_ = tableBg->position();
    roofPosition_ = {screenSize().width / 2 - 50, screenSize().height - 50};
    imgRoof = tableLayer->add(create<Sprite>("Slots_farm_roof.png"), SlotsWidgetZIndex::TableFg + 1);
    imgRoof->setPosition(roofPosition_);
    userJackpotSprite = std::make_unique<SlotsFarmUserJackpotSprite>(*this);
}

void SlotsFarmGameView::loadTable() {
    SlotsEasyBonusGameView::loadTable();
    reelsPosition_ = spinItemsView->position();
}

Ref<SlotsSpinItemsWidget> SlotsFarmGameView::createSpinItemsView() {
    return create<SlotsFarmSpinItemsWidget>(*this);
}

void SlotsFarmGameView::placeBarn(bool isFreeSpinPlace) {
    // The factor turns the offsets on or off. Each position is set from its resting value and not
    // from the current one, so calling this twice with true still moves the frame by 45, not 90,
    // and false restores it exactly.
    const float offsetFactor = isFreeSpinPlace ? 1 : 0;
    tableFg->setPosition(framePosition_ + FREE_SPIN_FRAME_OFFSET * offsetFactor);
    tableBg->setPosition(backgroundPosition_ + FREE_SPIN_BACKGROUND_OFFSET * offsetFactor);
    spinItemsView->setPosition(reelsPosition_ + FREE_SPIN_REELS_OFFSET * offsetFactor);
    // The line layer gets the same shift as the reels, otherwise the win lines would be drawn 50
    // beside the symbols.
    lineView->basePosition =
        screenSize().center() + config().lineLayerPosition + FREE_SPIN_REELS_OFFSET * offsetFactor;
    bg->fitBesideReels(reelsRightX() + FREE_SPIN_REELS_OFFSET.x * offsetFactor);
}

// ---- entry -----------------------------------------------------------------------------------------------

void SlotsFarmGameView::initRoomInfo() {
    userJackpotSprite->setUserJackpotType();
    userJackpotSprite->setUserJackpotAnimation(true);
}

void SlotsFarmGameView::prepareToEnterRoom() {
    // The barn waits one screen height below its place, the symbols one screen height above
    // theirs, and the roof 50 above its own. These distances must match the moves in raiseBarn,
    // dropAllItems and dropRoof.
    const Point screenHeight{0, screenSize().height};
    imgRoof->setPosition(roofPosition_ + Point{0, 50});
    tableFg->setPosition(framePosition_ - screenHeight);
    tableBg->setPosition(backgroundPosition_ - screenHeight);
    spinItemsView->placeAllItems(screenHeight);
}

void SlotsFarmGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    // The flow step ends 3.4 seconds after the start: 1.3 seconds of waiting for the gate, then
    // 2.1 for the rest. The lambda holds its own reference to the step, which keeps it alive until
    // endFlow is called.
    run(act::sequence({act::delay(ENTRY_DELAY_SECONDS), act::call([this] {
                           playSound("SlotsAudio_opening");
                           spinItemsView->dropAllItems(-screenSize().height);
                           dropRoof();
                           raiseBarn();
                       }),
                       act::delay(ENTRY_SECONDS - ENTRY_DELAY_SECONDS),
                       act::call([step] { step->endFlow(); })}));
}

void SlotsFarmGameView::dropRoof() {
    // The roof falls 65 and springs back 15. The sum of -50 cancels the raised start from
    // prepareToEnterRoom, so a change to one distance needs a change to the others.
    imgRoof->run(act::sequence({act::delay(0.3), act::moveBy(0.4, {0, -65}, Ease::expoIn()),
                                act::moveBy(0.2, {0, 15}, Ease::expoOut()), act::delay(0.2),
                                act::call([] { playSound("SlotsAudio_dropItems"); })}));
}

void SlotsFarmGameView::raiseBarn() {
    for (const Ref<Sprite>& part : std::initializer_list<Ref<Sprite>>{tableFg, tableBg}) {
        // Rises 20 too far and settles back, which leaves exactly the screen height by which
        // prepareToEnterRoom lowered the part.
        part->run(act::sequence({act::moveBy(0.5, {0, screenSize().height + 20}, Ease::out(3)),
                                 act::moveBy(0.2, {0, -20}, Ease::expoIn())}));
    }
}

// ---- spins -----------------------------------------------------------------------------------------------

void SlotsFarmGameView::startSpin() {
    // Tested before the base call starts the spin, so a call during a running spin does not
    // refresh the crop again.
    if (!isSpinning() && !isTournament()) userJackpotSprite->refreshNow();
    SlotsEasyBonusGameView::startSpin();
}

void SlotsFarmGameView::spinCompleted(bool isTimeout) {
    SlotsEasyBonusGameView::spinCompleted(isTimeout);
    // A spin that timed out brought no result, so there are no wins to animate and no new
    // percentage for the crop.
    if (isTimeout) return;
    // The cast is valid because createSpinItemsView creates this type.
    auto& reels = static_cast<SlotsFarmSpinItemsWidget&>(*spinItemsView);
    reels.showAllWinAnimation();
    reels.showAllWinMusicEffects();
    // The crop is hidden in tournaments and free spins, so it is not refreshed there.
    if (isTournament() || isFreeSpin()) return;
    if (isShowWinEffect) {
        userJackpotSprite->refreshValueDelay();
    } else {
        userJackpotSprite->refreshValue();
    }
}

void SlotsFarmGameView::addScatterElementFlow() {
    const double showTime = isFreeSpin() ? FREE_SPIN_SCATTER_SECONDS : SCATTER_SECONDS;
    workflow.addFlow(create<SlotsFlowScatterElement>(showTime));
}

void SlotsFarmGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    spinItemsView->changeAllItems(isFreeSpinLook);
    SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpinLook);
}

// ---- return from a bonus game ----------------------------------------------------------------------------

void SlotsFarmGameView::onBonusGameCompleted() {
    SlotsEasyBonusGameView::onBonusGameCompleted();
    spinItemsView->showBonusItems(true);
    const int game = state().bonusGame().bonusGameType;
    // Only these two games need the table restored here. After other bonus games the reels and
    // bars stay as they are.
    if (game == EGG_GAME || game == FLOWER_GAME) restoreTable();
}

// Reverses what SlotsFarmTableGame::clearTable did: buffer symbols, reels, crop and bars come
// back, while the table layer returns to its normal scale and position. The scaling and the move
// are separate actions of half a second, so they run side by side.
void SlotsFarmGameView::restoreTable() {
    tableLayer->run(act::scaleTo(0.5, tableScale()));
    tableLayer->run(act::moveTo(0.5, tablePosition()));
    // The barn has to stand in its free-spin place again if the bonus game was won during free
    // spins.
    if (!isTournament() && isFreeSpin()) placeBarn(true);

    const float height = screenSize().height;
    spinItemsView->showBufferItems(true);
    // Lifts the symbols by one screen height, then drops them by the same distance, so that they
    // land in their cells.
    spinItemsView->placeAllItems({0, height});
    spinItemsView->dropAllItems(-height);
    // Delays the moment at which the player can change the bet, as that would stop the symbols in mid-air.
    workflow.addPause(SlotsWorkflowSort::RefreshButtons - 1, SYMBOL_FALL_SECONDS);
    // The same condition as in the feature effect: the crop must stay hidden when the player
    // returns to free spins or a tournament.
    if (!isFreeSpin() && !isTournament()) userJackpotSprite->setVisible(true);
    slideBarsIn(*this, 0.5);
}

}  // namespace slots
