#include "Slots/App/View/Panda/SlotsAndyroomGameView.h"

#include "Slots/App/View/Panda/SlotsAndyroomScatterEffectWidget.h"
#include "Slots/App/View/Panda/SlotsAndyroomSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsAndyroomGameView>("SlotsAndyroomGameView");

SlotsAndyroomSpinItemsWidget& andyroomReels(const SlotsBaseGameView& view) {
    return static_cast<SlotsAndyroomSpinItemsWidget&>(*view.spinItemsView);
}

}  // namespace

Ref<SlotsSpinItemsWidget> SlotsAndyroomGameView::createSpinItemsView() {
    return create<SlotsAndyroomSpinItemsWidget>(*this);
}

Ref<PushedWidget> SlotsAndyroomGameView::createScatterEffectWidget() {
    return create<SlotsAndyroomScatterEffectWidget>(*this);
}

void SlotsAndyroomGameView::hopTable() {
    tableLayer->run(act::sequence({act::moveBy(0.1, {0, 50}), act::moveBy(0.1, {0, -50})}));
}

void SlotsAndyroomGameView::shakeTable() {
    tableLayer->run(act::forever(act::sequence({act::moveBy(0.05, {-8, 8}), act::moveBy(0.05, {8, -8})})));
    andyroomReels(*this).ElementShaking();
}

void SlotsAndyroomGameView::resetTable() {
    tableLayer->stopActions();
    tableLayer->setPosition(tablePosition());
    andyroomReels(*this).resetAllItems();
}

void SlotsAndyroomGameView::ElementFalling() {
    andyroomReels(*this).ElementFalling();
}

}  // namespace slots
