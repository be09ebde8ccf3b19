#include "Slots/App/Theme/View/Public/SlotsThemeDailyQuestView.h"

#include "host/view/HallDailyQuestView.h"

namespace slots {

void SlotsThemeDailyQuestView::onEnter() {
    Node::onEnter();
    add(host::HallDailyQuestView::create(screenSize()))->onLeave([this] { remove(); });
}

}  // namespace slots
