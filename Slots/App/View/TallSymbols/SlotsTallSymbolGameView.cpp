/*
 * Replaces the usual win presentation with one large animation if the result has a winning run of
 * tall symbols. The state manager's winningRun decides this, and receiveResult, the two flow
 * methods and playItemsAnimation each ask it again, so it must give the same answer until the win
 * has been shown. The animation and its particle frame are both placed with cellArea, and
 * effectPanel holds them until the step's clean-up callback empties it.
 */
#include "Slots/App/View/TallSymbols/SlotsTallSymbolGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowItemAnimation.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Effect/SlotsRectParticleEffect.h"
#include "Slots/App/View/TallSymbols/SlotsTallSymbolSpinItemsWidget.h"
#include "Slots/App/View/TallSymbols/SlotsTallSymbolStateManager.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr int MAX_LOW_RUN = 3;  // columns; longer runs have an animation as high as the reels

const SlotsTallSymbolStateManager& model() {
    return stateAs<SlotsTallSymbolStateManager>();
}

std::string scriptOf(int symbol) {
    return "animation" + std::to_string(symbol);
}

std::string soundOf(int symbol) {
    return "SlotsAudio_item_" + std::to_string(symbol);
}

}  // namespace

void SlotsTallSymbolGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    effectPanel = addLayerOverTable(SlotsWidgetZIndex::SmallEffect);
}

Ref<SlotsSpinItemsWidget> SlotsTallSymbolGameView::createSpinItemsView() {
    return create<SlotsTallSymbolSpinItemsWidget>(*this);
}

// ---- run of tall symbols ---------------------------------------------------------------------------------

void SlotsTallSymbolGameView::receiveResult() {
    SlotsBaseGameView::receiveResult();
    // Requests the animation as soon as the result is known, while the step that plays it comes
    // later.
    if (const auto run = model().winningRun()) prefetchSkeleton(scriptOf(run->symbol));
}

// Without a run, the base class adds its own step. With one, only the item animation is queued,
// and its second callback clears the effects from the panel.
void SlotsTallSymbolGameView::addChipsUppingFlow() {
    if (!model().winningRun()) return SlotsBaseGameView::addChipsUppingFlow();
    workflow.addFlow(create<SlotsFlowShowItemAnimation>(
        SlotsFlowShowItemAnimation::Kind::Items, [this] { playItemsAnimation(); },
        [this] { effectPanel->removeChildren(); }));
}

// Leaves out the usual win effect if there is a run, as addChipsUppingFlow has queued the large
// animation for it.
void SlotsTallSymbolGameView::addWinFireFlow() {
    if (!model().winningRun()) SlotsBaseGameView::addWinFireFlow();
}

void SlotsTallSymbolGameView::playItemsAnimation() {
    const auto run = model().winningRun();
    if (!run) return;
    // A run of 3 columns in row 2 covers rows 2 and 3, the height of the symbols. A run of 4
    // columns begins at row 1 instead and covers all rows, whichever row the symbols are in.
    const bool isHigh = run->columns > MAX_LOW_RUN;
    const Cell upperLeft{1, isHigh ? 1 : run->row};
    const int rows = isHigh ? config().tableRowCount : 2;
    playOverCells(scriptOf(run->symbol), upperLeft, run->columns, rows);
    SlotsRectParticleEffect::addFrameParticle(*effectPanel, cellArea(upperLeft, run->columns, rows));
    playSound(soundOf(run->symbol));
}

void SlotsTallSymbolGameView::playOverCells(const std::string& script, Cell upperLeft, int columns,
                                            int rows) {
    const Rect area = cellArea(upperLeft, columns, rows);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    // The player is a shared instance, so the parent is set before each animation.
    player.setEffectParentWidget(effectPanel);
    player.playAnimationByType(machineResource(script), area.x, area.y, area.width, area.height, columns);
}

// Rows count downwards but y grows upwards, so the corner is found from the lowest row. With 4
// rows on the reels, an area of 2 rows from row 2 ends at row 3 and begins (4 - 3) = 1 row pitch
// above the bottom of the reels.
Rect SlotsTallSymbolGameView::cellArea(Cell upperLeft, int columns, int rows) const {
    const int lowestRow = upperLeft.row + rows - 1;
    const Point corner = screenSize().center() + config().lineLayerPosition +
                         Point{static_cast<float>(upperLeft.col - 1) * config().columnPitch(),
                               static_cast<float>(config().tableRowCount - lowestRow) * config().rowPitch()};
    return {corner.x, corner.y, static_cast<float>(columns) * config().columnPitch(),
            static_cast<float>(rows) * config().rowPitch()};
}

void SlotsTallSymbolGameView::stopItemWinEffect() {
    SlotsBaseGameView::stopItemWinEffect();
    workflow.removeFlowsByName(SlotsFlowShowItemAnimation::ITEMS_STEP);
    // Stops the sounds of both symbols by id, so it needs no run and also works when the result
    // has changed.
    for (const int symbol : {SLOTS_VAMPIRE_ITEM_WHITE, SLOTS_VAMPIRE_ITEM_BLACK}) stopSound(soundOf(symbol));
}

}  // namespace slots
