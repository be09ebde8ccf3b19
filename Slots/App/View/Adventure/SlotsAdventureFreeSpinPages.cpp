#include "Slots/App/View/Adventure/SlotsAdventureFreeSpinPages.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsAdventureFreeSpinStartViewLocalized>(
        "SlotsAdventureFreeSpinStartViewLocalized") &&
    EndPages::all().add<SlotsAdventureFreeSpinEndViewLocalized>("SlotsAdventureFreeSpinEndViewLocalized");

bool isBlue() {
    return adventureState().featureMode == SlotsAdventureStateManager::BLUE_DRAGON;
}

std::string layoutOf(const std::string& page) {
    return page + (isBlue() ? "_Blue" : "_Red");
}

SlotsFreeSpinPage named(SlotsFreeSpinPage page) {
    for (auto& [place, picture] : page.texts) picture = fill(picture, {std::string(isBlue() ? "b" : "r")});
    return page;
}

}  // namespace

// Whole on every screen: as small as the room beside the board, his snout at its rim and his neck in the
// ground.
void SlotsAdventureFreeSpinStartViewLocalized::fitDragon() const {
    constexpr float WIDTH = 433, SNOUT = 174, RIM = 153, GROUND = 206;
    const auto dragon = imgBg->childByName("hero");
    const bool isWhole = dragon && !dragon->children().empty() &&
                         std::dynamic_pointer_cast<engine::Skeleton>(dragon->children().front());
    if (!isWhole) return;
    const float size = std::clamp((screenSize().width / 2 - RIM) / WIDTH, 0.7F, 1.0F);
    const float toBoard = SNOUT * (1 - size) * (isBlue() ? -1.0F : 1.0F);
    dragon->setPosition(dragon->position() + Point{toBoard, -GROUND * (1 - size)});
    dragon->setScale(dragon->scaleX() * size);
}

std::string SlotsAdventureFreeSpinStartViewLocalized::getWidgetJsonName() const {
    return machineLayout(layoutOf("Slots_FreespinStart"));
}

void SlotsAdventureFreeSpinStartViewLocalized::loadUI() {
    SlotsFarmFreeSpinStartWidget::loadUI();
    fitDragon();
    PagePositions places = config().freeSpinStartPagePos;
    if (!isBlue() && places.title) places.title->x *= -1;
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnStart, named(config().room.startPage), places);
}

std::string SlotsAdventureFreeSpinEndViewLocalized::layoutName() const {
    return layoutOf(SlotsFarmFreeSpinEndWidget::layoutName());
}

void SlotsAdventureFreeSpinEndViewLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    addTexts(named(words()));
}

}  // namespace slots
