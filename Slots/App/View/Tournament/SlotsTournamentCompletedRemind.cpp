#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

namespace slots {

void SlotsTournamentCompletedRemind::loadUI() {
    showEnd(end_, machine());
    addCloseButton();
    onBackKey(*this, [this] { remove(); });
}

SlotsMachineInfo SlotsTournamentCompletedRemind::machine() const {
    if (const auto known = raceMachine(end_.machineId, end_.level)) return *known;
    SlotsMachineInfo gone;
    gone.machineId = end_.machineId;
    gone.machineName = gone.machineShowName = machineName_;
    gone.iconPath = picturePath_;
    return gone;
}

void SlotsTournamentCompletedRemind::addCloseButton() {
    const auto button = background->add(create<Button>(), 10);
    button->setPictures("Common/common_button_close_normal.png", "Common/common_button_close_on.png");
    button->setName("close");
    button->setPosition(background->size().width - 15, background->size().height - 15);
    button->onTap([this] { remove(); });
}

}  // namespace slots
