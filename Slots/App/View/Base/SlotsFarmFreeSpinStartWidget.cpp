#include "Slots/App/View/Base/SlotsFarmFreeSpinStartWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/base/Log.h"

namespace slots {
namespace {
const bool registered =
    StartPages::all().add<SlotsFarmFreeSpinStartWidget>("SlotsFarmFreeSpinStartWidget") &&
    StartPages::all().add<SlotsFarmFreeSpinStartWidget>("SlotsFarmFreeSpinStartWidgetLocalized");
}  // namespace

void SlotsFarmFreeSpinStartWidget::loadUI() {
    using namespace SlotsFreeSpinPageParts;
    SlotsBaseFreeSpinStartWidget::loadUI();
    const SlotsFreeSpinPage& settings = config().room.startPage;
    if (!settings.music.empty()) music = settings.music;
    imgBg = need(*mainWidget, "page");
    btnStart = need<Button>(*mainWidget, "start");
    numPanel = mainWidget->findByName("count");  // null on pages that show no number
    if (settings.pops) imgBg->setScale(0);
    growBackground(*imgBg);
    startPulse(*btnStart);
    onClick(*btnStart, [this] { onFreeSpinStart(); });
    addTexts();
    if (!numPanel) return;
    const auto count = addNumber(*numPanel, settings.pops ? COMMON_NUMBERS : numberFont(),
                                 std::to_string(state().freeSpinCount()));
    count->setScale(settings.countScale);
    if (settings.pops) fadeIn(*count);
}

void SlotsFarmFreeSpinStartWidget::onFreeSpinStart() {
    btnStart->setTouchEnabled(false);
    const SlotsFreeSpinPage& settings = config().room.startPage;
    // Changes the screen before the page has closed, as it is visible through the fading page.
    if (settings.pops && !flowItem.expired()) delegate.freeSpinStart();
    SlotsFreeSpinPageParts::closePage(*imgBg, settings, [this] { closeWidget(); });
}

void SlotsFarmFreeSpinStartWidget::addTexts() {
    const PagePositions& places = config().freeSpinStartPagePos;
    if (!places.title && !places.content1 && !places.content2)
        Log::errorOnce(config().machineName +
                       ".json: \"FreeSpinStartPagePos\" has no positions for the texts");
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnStart, config().room.startPage, places);
}

}  // namespace slots
