#include "Slots/App/Theme/View/Public/SlotsThemeDailyQuestView.h"

#include "host/view/HallDailyQuestView.h"

namespace slots {

void SlotsThemeDailyQuestView::onEnter() {
    Node::onEnter();
    if (!view_) view_ = add(host::HallDailyQuestView::create(screenSize()));
}

}  // namespace slots
