#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinPages.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsAdventureFreeSpinStartViewLocalized>(
        "SlotsAdventureFreeSpinStartViewLocalized") &&
    EndPages::all().add<SlotsAdventureFreeSpinEndViewLocalized>("SlotsAdventureFreeSpinEndViewLocalized");

bool isBlue() {
    return adventureState().featureMode == SlotsAdventureStateManager::BlueDragon;
}

std::string dragonLayout(const std::string& page) {
    return page + (isBlue() ? "_Blue" : "_Red");
}

SlotsFreeSpinPage withDragonLetter(SlotsFreeSpinPage page) {
    for (auto& [place, picture] : page.texts) picture = formatText(picture, {isBlue() ? "b" : "r"});
    return page;
}

}  // namespace

std::string SlotsAdventureFreeSpinStartViewLocalized::getWidgetJsonName() const {
    return machineLayout(dragonLayout("Slots_FreespinStart"));
}

void SlotsAdventureFreeSpinStartViewLocalized::addTexts() {
    PagePositions places = config().freeSpinStartPagePos;
    if (!isBlue() && places.title) places.title->x *= -1;
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnStart, withDragonLetter(config().room.startPage), places);
}

std::string SlotsAdventureFreeSpinEndViewLocalized::layoutName() const {
    return dragonLayout(SlotsFarmFreeSpinEndWidget::layoutName());
}

void SlotsAdventureFreeSpinEndViewLocalized::addTexts() {
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnBack, withDragonLetter(config().room.endPage),
                                     config().freeSpinEndPagePos);
}

}  // namespace slots
