#include "Slots/App/View/Panda/SlotsAndyroomScatterEffectWidget.h"

#include "Slots/App/View/Panda/SlotsAndyroomGameView.h"

namespace slots {

void SlotsAndyroomScatterEffectWidget::loadUI() {
    SlotsScatterEffectWidget::loadUI();
    if (shadow) shadow->setVisible(false);  // the table takes part
    skeletonNode->onEvent([this](int, const std::string& event) { onAnimationEvent(event); });
}

// The word stands on the table again, with all that had to make room for it.
void SlotsAndyroomScatterEffectWidget::onEnter() {
    SlotsScatterEffectWidget::onEnter();
    view_.resetTable();
}

void SlotsAndyroomScatterEffectWidget::onExit() {
    view_.resetTable();  // also when the animation has ended without its events
    SlotsScatterEffectWidget::onExit();
}

void SlotsAndyroomScatterEffectWidget::onAnimationEvent(const std::string& event) {
    if (event == "Event") view_.hopTable();
    if (event == "Event1") view_.shackTable();
    if (event != "Event2") return;
    view_.resetTable();
    view_.ElementFalling();
}

}  // namespace slots
