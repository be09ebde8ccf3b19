#include "Slots/App/View/Base/PushedWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "engine/widgets/AfterImage.h"

namespace slots {

void PushedWidget::init() {
    onBackKey(*this, [] {});
    BaseGameView::init();
}

void PushedWidget::onEnter() {
    BaseGameView::onEnter();
    if (!music.empty()) resources().playBgm(music);
    showEntrance();
}

void PushedWidget::onExit() {
    if (!music.empty()) resources().stopMusicBackground();
    BaseGameView::onExit();
}

void PushedWidget::showEntrance() {
    if (!mainWidget) return;
    Ref<Node> content = mainWidget->childByName("VisiblePanel");
    if (!content) content = mainWidget;
    const float rest = content->scaleX();
    content->setScale(rest * 0.7F);
    content->run(act::scaleTo(0.3, rest, Ease::backOut()));
}

void PushedWidget::leave() {
    AfterImage::leave(*this);
}

void PushedWidget::close() {
    if (auto step = flowItem.lock()) {
        step->popEffect();
    } else {
        leave();
    }
}

SlotsBaseGameView* PushedWidget::gameView() const {
    const auto step = flowItem.lock();
    return step ? step->delegate : nullptr;
}

}  // namespace slots
