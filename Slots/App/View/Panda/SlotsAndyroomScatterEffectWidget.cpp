#include "Slots/App/View/Panda/SlotsAndyroomScatterEffectWidget.h"

#include "Slots/App/View/Panda/SlotsAndyroomGameView.h"

namespace slots {

void SlotsAndyroomScatterEffectWidget::loadUI() {
    SlotsScatterEffectWidget::loadUI();
    // Hides the overlay, which would darken the reels, a part of the animation.
    shadow->setVisible(false);
    skeletonNode->onEvent([this](int, const std::string& event) { onAnimationEvent(event); });
}

// Shows the letters and all other symbols again before the animation begins.
void SlotsAndyroomScatterEffectWidget::onEnter() {
    SlotsScatterEffectWidget::onEnter();
    view_.resetTable();
}

void SlotsAndyroomScatterEffectWidget::onExit() {
    view_.resetTable();
    SlotsScatterEffectWidget::onExit();
}

void SlotsAndyroomScatterEffectWidget::onAnimationEvent(const std::string& event) {
    if (event == "Event") view_.hopTable();
    if (event == "Event1") view_.shakeTable();
    if (event != "Event2") return;
    view_.resetTable();
    view_.ElementFalling();
}

}  // namespace slots
