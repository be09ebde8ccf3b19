#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinPages.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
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

void addTexts(const SlotsBaseGameView& view, Node& background, Node& button, SlotsFreeSpinPage page,
              PagePositions places) {
    for (auto& [place, picture] : page.texts)
        picture = fill(picture, {std::string(isBlue(view) ? "b" : "r")});
    if (!isBlue(view)) {
        for (auto* place : {&places.title, &places.content1, &places.content2, &places.content3})
            if (*place) (*place)->x *= -1;
    }
    SlotsFreeSpinPageParts::addTexts(background, button, page, places);
}

}  // namespace

std::string SlotsAdventureFreeSpinStartViewLocalized::getWidgetJsonName() const {
    return machineLayout(layoutOf(delegate, "Slots_FreespinStart"));
}

void SlotsAdventureFreeSpinStartViewLocalized::loadUI() {
    SlotsFarmFreeSpinStartWidget::loadUI();
    addTexts(delegate, *imgBg, *btnStart, config().room.startPage, config().freeSpinStartPagePos);
}

std::string SlotsAdventureFreeSpinEndViewLocalized::layoutName() const {
    return layoutOf(delegate, SlotsFarmFreeSpinEndWidget::layoutName());
}

void SlotsAdventureFreeSpinEndViewLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    addTexts(delegate, *imgBg, *btnBack, config().room.endPage, config().freeSpinEndPagePos);
}

}  // namespace slots
