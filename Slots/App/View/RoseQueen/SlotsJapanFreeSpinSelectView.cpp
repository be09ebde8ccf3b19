#include "Slots/App/View/RoseQueen/SlotsJapanFreeSpinSelectView.h"

#include "Slots/App/AppContext.h"

namespace slots {
namespace {

constexpr double ENTRANCE_SECONDS = 0.5;  // duration of the delay, and of the animation after it

}  // namespace

void SlotsJapanFreeSpinSelectView::loadUI() {
    SlotsRoseQueenFreeSpinSelectView::loadUI();
    const auto appear = [](Node& node) {
        node.setCascadeOpacity(true);
        node.setOpacity(0);
        node.run(act::sequence({act::delay(ENTRANCE_SECONDS), act::fadeIn(ENTRANCE_SECONDS)}));
    };
    appear(*need(*mainWidget, "shade"));
    background->stopActions();
    appear(*background);
    background->run(
        act::sequence({act::delay(ENTRANCE_SECONDS), act::scaleTo(ENTRANCE_SECONDS, 1, Ease::out(3))}));
    for (const auto& label : {picksLabel, freeSpinsLabel}) {
        label->setScale(0.5F);
        label->setPosition(label->position() - Point{0, 5});
    }
}

void SlotsJapanFreeSpinSelectView::playSelectEffectMusic() {
    playSound("SlotsAudio_BtnClick");
}

void SlotsJapanFreeSpinSelectView::showEndEffect() {
    after(1, [this] { OpenLeftSelectBtn(); });
    after(3, [this] { closeWidgetAnimation(); });
}

}  // namespace slots
