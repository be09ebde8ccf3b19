#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"

namespace slots {
namespace {
const bool registered =
    EndPages::all().add<SlotsFarmFreeSpinEndWidget>("SlotsFarmFreeSpinEndWidget") &&
    EndPages::all().add<SlotsFarmFreeSpinEndWidget>("SlotsFarmFreeSpinEndWidgetLocalized") &&
    EndPages::all().add<SlotsFarmFreeSpinEndWidget>("SlotsFiveDragonFreeSpinEndViewLocalized");
}  // namespace

void SlotsFarmFreeSpinEndWidget::loadPage() {
    using namespace SlotsFreeSpinPageParts;
    const SlotsFreeSpinPage& settings = config().room.endPage;
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout(layoutName())));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    imgBg = need(*page, "page");
    btnBack = need<Button>(*page, "back");
    if (settings.pops) imgBg->setScale(0);
    growBackground(*imgBg);
    startPulse(*btnBack);
    onClick(*btnBack, [this] { onFreeSpinEnd(); });
    addTexts();

    const std::string font = settings.countingTime > 0 ? numberFont() : COMMON_NUMBERS;
    const auto countPanel = need(*page, "count");
    countPanel->setScale(config().freespinEndCountLabelScale);
    countPanel->setPosition(countPanel->position() + config().freeSpinEndPagePos.count);
    const auto count = addNumber(*countPanel, font, std::to_string(freeSpinCount));
    count->setScale(settings.countScale);
    fadeIn(*count);

    const auto winPanel = need(*page, "win");
    winPanel->setScale(config().freespinEndWinLabelScale);
    winLabel = addChips(*winPanel, font, chips);
    if (settings.countingTime <= 0) return fadeIn(*winLabel);
    winLabel->setText("0");
    countUp(*winLabel, chips, settings.countingTime);
}

void SlotsFarmFreeSpinEndWidget::onFreeSpinEnd() {
    if (std::exchange(isLeave_, true)) return;
    const SlotsFreeSpinPage& settings = config().room.endPage;
    if (settings.pops) completeSeries();
    SlotsFreeSpinPageParts::closePage(*imgBg, settings, [this] { closeWidget(); });
}

void SlotsFarmFreeSpinEndWidget::addTexts() {
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnBack, config().room.endPage, config().freeSpinEndPagePos);
}

}  // namespace slots
