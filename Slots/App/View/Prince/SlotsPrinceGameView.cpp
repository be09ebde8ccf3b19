#include "Slots/App/View/Prince/SlotsPrinceGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowItemAnimation.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Effect/ShakeVertically.h"
#include "Slots/App/View/Prince/SlotsPrinceScatterEffectWidget.h"
#include "Slots/App/View/Prince/SlotsPrinceSpinItemsWidget.h"
#include "Slots/App/View/Prince/SlotsPrinceStateManager.h"
#include "host/HostEvents.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsPrinceGameView>("SlotsPrinceGameView");

constexpr int SHAKE_COUNT = 6;
constexpr const char* WEDDING = "animation_feature_sprite";

const SlotsPrinceStateManager& princeState() {
    return stateAs<SlotsPrinceStateManager>();
}

}  // namespace

void SlotsPrinceGameView::loadUI() {
    SlotsTallSymbolGameView::loadUI();
    princeFeaturePanel_ = featureEffectLayer->add(create<Panel>(screenSize()));
    const std::string script = machineResource("animation_feature");
    if (host::SlotsScriptEffect::hasScript(script)) {
        auto& player = host::SlotsScriptEffect::sharedInstance();
        player.setEffectParentWidget(princeFeaturePanel_);
        player.showScriptEffect(script, screenSize().center().x, screenSize().center().y, 0, 0);
    }
    listen<host::EffectEvent>(host::events(),
                              [this](const host::EffectEvent& event) { handleEffectEvent(event.name); });
}

Ref<SlotsSpinItemsWidget> SlotsPrinceGameView::createSpinItemsView() {
    return create<SlotsPrinceSpinItemsWidget>(*this);
}

Ref<PushedWidget> SlotsPrinceGameView::createScatterEffectWidget() {
    return create<SlotsPrinceScatterEffectWidget>();
}

// ---- weddings --------------------------------------------------------------------------------------------

void SlotsPrinceGameView::receiveResult() {
    SlotsTallSymbolGameView::receiveResult();
    if (!princeState().featureStrips.empty()) prefetchSkeleton(WEDDING);
}

// Adds the wedding of adjacent princes and princesses before the win is counted, because it turns them into
// wilds.
void SlotsPrinceGameView::spinCompleted(bool isTimeout) {
    SlotsTallSymbolGameView::spinCompleted(isTimeout);
    if (isTimeout || princeState().featureStrips.empty()) return;
    const auto wedding = create<SlotsFlowShowItemAnimation>(
        SlotsFlowShowItemAnimation::Kind::Feature, [this] { playItemsFeatureAnimation(); },
        [this] { effectPanel->removeChildren(); });
    wedding->flowSort = SlotsWorkflowSort::ShowWinLines + 1;
    workflow.addFlow(wedding);
}

// Plays the wedding animation, and turns the princes and princesses below it into wilds at once.
void SlotsPrinceGameView::playItemsFeatureAnimation() {
    const auto groups = princeState().weddings();
    auto& reels = static_cast<SlotsPrinceSpinItemsWidget&>(*spinItemsView);
    for (const auto& [row, column, columns] : groups) {
        playOverCells(WEDDING, {column, row}, columns, 2);
        reels.changeToWild(row, column, columns);
    }
    if (groups.empty()) host::events().post(host::EffectEvent{"onSlotsFeatureAnimationDone"});
}

void SlotsPrinceGameView::stopItemWinEffect() {
    SlotsTallSymbolGameView::stopItemWinEffect();
    workflow.removeFlowsByName(SlotsFlowShowItemAnimation::FEATURE_STEP);
}

// ---- celebration -----------------------------------------------------------------------------------------

void SlotsPrinceGameView::showFeaturePanel(bool isShow) {
    princeFeaturePanel_->setVisible(isShow);
}

void SlotsPrinceGameView::handleEffectEvent(const std::string& event) {
    if (event == "onSlotsPrinceScatterStepOneComplete") showFeaturePanel(true);
    if (event == "onSlotsPrinceScatterBeginToShark") run(shakeVertically(SHAKE_COUNT));
    if (event == "onSlotsPrinceScatterChangeBackground") freeSpinStart();
}

}  // namespace slots
