#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinPages.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsAdventureFreeSpinStartViewLocalized>(
        "SlotsAdventureFreeSpinStartViewLocalized") &&
    EndPages::all().add<SlotsAdventureFreeSpinEndViewLocalized>("SlotsAdventureFreeSpinEndViewLocalized");

bool isBlue(const SlotsBaseGameView& view) {
    return static_cast<const SlotsAdventureGameView&>(view).featureMode ==
           SlotsAdventureStateManager::BLUE_DRAGON;
}

std::string layoutOf(const SlotsBaseGameView& view, const std::string& page) {
    return page + (isBlue(view) ? "_Blue" : "_Red");
}

SlotsFreeSpinPage named(const SlotsBaseGameView& view, SlotsFreeSpinPage page) {
    for (auto& [place, picture] : page.texts)
        picture = fill(picture, {std::string(isBlue(view) ? "b" : "r")});
    return page;
}

}  // namespace

std::string SlotsAdventureFreeSpinStartViewLocalized::getWidgetJsonName() const {
    return machineLayout(layoutOf(delegate, "Slots_FreespinStart"));
}

void SlotsAdventureFreeSpinStartViewLocalized::loadUI() {
    SlotsFarmFreeSpinStartWidget::loadUI();
    PagePositions places = config().freeSpinStartPagePos;
    if (!isBlue(delegate) && places.title) places.title->x *= -1;
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnStart, named(delegate, config().room.startPage), places);
}

std::string SlotsAdventureFreeSpinEndViewLocalized::layoutName() const {
    return layoutOf(delegate, SlotsFarmFreeSpinEndWidget::layoutName());
}

void SlotsAdventureFreeSpinEndViewLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    addTexts(named(delegate, config().room.endPage));
}

}  // namespace slots
