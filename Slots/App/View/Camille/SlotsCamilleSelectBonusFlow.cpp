/*
 * Leads from the letters page to the multiplier on the wild. start opens the page on a panel of
 * its own; when a letter has been picked, the wild's animation gives way to the multiplier, and
 * one second later cleanup removes the panel and marks the step as over.
 */
#include "Slots/App/View/Camille/SlotsCamilleSelectBonusFlow.h"

#include "Slots/App/SlotsConfig.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Camille/SlotsCamilleGameView.h"
#include "Slots/App/View/Camille/SlotsCamilleSpinItemsWidget.h"

namespace slots {
namespace {

constexpr double MULTIPLIER_SECONDS = 1;

SlotsCamilleSpinItemsWidget& reelsOf(SlotsBaseGameView& view) {
    return viewAs<SlotsCamilleGameView>(view).reels();
}

}  // namespace

SlotsCamilleSelectBonusFlow::SlotsCamilleSelectBonusFlow(double delay, int multiplier, MakePage makePage)
    : multiplier_(multiplier), makePage_(std::move(makePage)) {
    name = "SelectBonusFlow";
    flowSort = SlotsWorkflowSort::ShowWinLines + 2;
    delayTime = delay;
}

void SlotsCamilleSelectBonusFlow::start() {
    panel_ = delegate->add(create<Panel>(screenSize()), SlotsWidgetZIndex::SmallEffect + 1);
    panel_->add(makePage_([this] { onBonusSelectedCompleted(); }));
}

void SlotsCamilleSelectBonusFlow::onBonusSelectedCompleted() {
    reelsOf(*delegate).stopFeatureSpriteAnimation();
    reelsOf(*delegate).showFeatureBonus(multiplier_);
    panel_->after(MULTIPLIER_SECONDS, [this] { cleanup(); });
}

void SlotsCamilleSelectBonusFlow::cleanup() {
    // Emptying panel_ first lets cleanup run twice, or before start has created a panel.
    if (const auto panel = std::exchange(panel_, nullptr)) panel->remove();
    isOver = true;
}

}  // namespace slots
