#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Tournament/SlotsRaceNews.h"

namespace slots {

void SlotsTournamentCompletedRemind::loadUI() {
    showEnd(end_, machine());
    showFootnote(I18N("It ended while you were away."));
    addCloseButton();
    onBackKey(*this, [this] { close(); });
}

// Until then it comes back: a lost line takes it away, together with the machine behind it.
void SlotsTournamentCompletedRemind::close() {
    app().raceNews->setSeen(end_.roomName);
    remove();
}

SlotsMachineInfo SlotsTournamentCompletedRemind::machine() const {
    if (const auto known = machineOf(end_)) return *known;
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
    button->onTap([this] { close(); });
}

}  // namespace slots
