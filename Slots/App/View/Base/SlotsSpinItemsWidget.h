#pragma once

#include <memory>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsSpinWorkflow.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

class SlotsBaseGameView;
class SlotsPreSpinFlowItem;
class SlotsSpinTimeOutFlowItem;

/// The reels: symbols in columns behind a window, moved by the steps of a spin queue of their own.
/// Machine types derive their grid and override hooks; an override calls the base unless it replaces it.
class SlotsSpinItemsWidget : public Node {
  public:
    explicit SlotsSpinItemsWidget(SlotsBaseGameView& gameView) : delegate(gameView), spinWorkflow(*this) {}

    /// Called by the game view every tick.
    virtual void tick(double dt) { spinWorkflow.update(dt); }

    // ---- one spin, called by the game view ----
    virtual void startSpin(int /*multiple*/ = 0, const std::vector<int>& /*testCode*/ = {}) {}
    virtual void stopSpin() {}
    virtual void stopSpinForced() {}
    virtual void receiveResultMessage() {}
    virtual void receiveSpinError() {}

    // ---- called by the reel steps ----
    virtual void addTimeoutItems(int /*columnCount*/) {}
    virtual void prespinCompleted() {}
    virtual void onColumnSpinCompleted() {}
    virtual bool checkAllCompleted() { return true; }
    virtual void onColumnsAllCompleted() {}
    virtual void onSpinTimeOut(bool /*needAlert*/) {}
    virtual void showScatterColumnEffect(int /*column*/) {}
    virtual void stopScatterCollumnEffect() {}

    // ---- presentation ----
    virtual void showWinningItemAnimation(int /*line*/) {}
    /// Darkens all but the line's winning symbols; -1 ends it.
    virtual void showWinShadow(int /*line*/) {}
    virtual void showScatterAnimation() {}
    virtual void showBonusAnimation() {}
    virtual void showAnimation(int /*itemId*/, int /*animationId*/) {}
    virtual void stopAllAnimations() {}

    /// The symbol at a cell, hidden rows included, or nothing.
    Ref<SlotsItemSprite> item(Cell cell) const {
        const Ref<SlotsItemSprite>* found = itemList.find(cell);
        return found ? *found : nullptr;
    }

    SlotsBaseGameView& delegate;  ///< the screen that owns the reels
    SlotsSpinWorkflow spinWorkflow;
    Grid<Ref<SlotsItemSprite>> itemList;  ///< visible rows, then ROW_COUNT_OVER_TABLE hidden ones
    int spinningCount = 0;                ///< columns that spin
    bool isStickyFreeSpin = false;        ///< free spins run in which landed wilds stay

  protected:
    // ---- hooks of machine types ----
    virtual Ref<SlotsItemSprite> createItemSprite(int id) { return create<SlotsItemSprite>(id); }
    virtual Ref<SlotsPreSpinFlowItem> createPreSpinFlowItem() { return nullptr; }
    virtual Ref<SlotsSpinFlowItem> createSpinFlowItem() { return nullptr; }
    virtual Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() { return nullptr; }
    virtual void calculateSpiningCount() {}
    virtual void setResultItems() {}
    virtual void setBufferItems() {}
    virtual void addSpinColumnFlow() {}
    virtual void receiveResult() {}
    virtual void checkScatterCount(int /*column*/) {}
    virtual void checkNervousSpin(int /*column*/) {}
    virtual void playScatterAudio(int /*column*/) {}
    virtual bool checkCanWinScatter(int /*column*/) { return true; }
    virtual void checkItemIsWin() {}
};

}  // namespace slots
