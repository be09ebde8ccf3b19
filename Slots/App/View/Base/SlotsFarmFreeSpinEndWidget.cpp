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
    EndPages::all().add<SlotsFarmFreeSpinEndWidgetLocalized>("SlotsFarmFreeSpinEndWidgetLocalized");

enum Tag { BACKGROUND = 198, BACK = 199, WIN = 201, COUNT = 202 };
constexpr double COUNTING_TIME = 2;

}  // namespace

void SlotsFarmFreeSpinEndWidget::loadPage() {
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("Slots_FreespinEnd")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    imgBg = need(*page, BACKGROUND);
    btnBack = need<Button>(*page, BACK);
    SlotsFreeSpinPageParts::openPage(*imgBg);
    SlotsFreeSpinPageParts::startPulse(*btnBack, [this] { closeWidget(); });

    const auto countPanel = need(*page, COUNT);
    countPanel->setScale(config().freespinEndCountLabelScale);
    const auto count = SlotsFreeSpinPageParts::addNumber(*countPanel, std::to_string(freeSpinCount));
    count->setOpacity(0);
    count->run(act::fadeIn(0.8));

    const auto winPanel = need(*page, WIN);
    winPanel->setScale(config().freespinEndWinLabelScale);
    const auto win = SlotsFreeSpinPageParts::addNumber(*winPanel, "0");
    scrollEffect_ =
        std::make_unique<SlotsNumberScrollEffect>([win](const std::string& text) { win->setText(text); });
    scrollEffect_->showScrollEffect(chips, COUNTING_TIME);
}

void SlotsFarmFreeSpinEndWidget::tick(double dt) {
    if (scrollEffect_) scrollEffect_->update(dt);
}

void SlotsFarmFreeSpinEndWidgetLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    using SlotsFreeSpinPageParts::addText;
    const PagePositions& places = config().freeSpinEndPagePos;
    addText(*imgBg, "Slots_freespin_end_title.png", places.title);
    addText(*imgBg, "Slots_freespin_end_content_1.png", places.content1);
    // The line with the number of spins grows to the right; the two pictures are numbered the other way
    // round.
    if (const auto line = addText(*imgBg, "Slots_freespin_end_content_3.png", places.content2)) {
        line->setAnchor(0, 0.5F);
    }
    addText(*imgBg, "Slots_freespin_end_content_2.png", places.content3);
    addText(*btnBack, "Slots_freespin_end_btn_text.png", Point{});
}

}  // namespace slots
