#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsParty.h"

namespace slots {
namespace {
const bool registered =
    EndPages::all().add<SlotsFarmFreeSpinEndWidget>("SlotsFarmFreeSpinEndWidget") &&
    EndPages::all().add<SlotsFarmFreeSpinEndWidgetLocalized>("SlotsFarmFreeSpinEndWidgetLocalized");

constexpr double HERO_AT = 0.25;  // the page is almost open

constexpr float BOARD_ASIDE = 140;  // from the middle of its picture
constexpr float NARROW = 960;
constexpr float MOST_ROOM = 80;
constexpr float LOW_BOARD = 0.68F;
constexpr float LOW_BOARD_Y = 203;

enum Tag { BACKGROUND = 198, BACK = 199, WIN = 201, COUNT = 202 };

}  // namespace

void SlotsFarmFreeSpinEndWidget::loadPage() {
    const SlotsFreeSpinPage& row = config().room.endPage;
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout(layoutName())));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    imgBg = need(*page, BACKGROUND);
    btnBack = need<Button>(*page, BACK);
    SlotsFreeSpinPageParts::openPage(*imgBg);
    if (const auto stage = page->findByName("show")) {
        showOn(*stage, *need(*page, "board"));
    } else {
        hero_ = SlotsParty::dress(*page, HERO_AT);
        if (hero_ && chips > 0) SlotsParty::rejoice(*hero_);
    }
    SlotsFreeSpinPageParts::startPulse(*btnBack, [this] {
        btnBack->setTouchEnabled(false);
        SlotsFreeSpinPageParts::leavePage(*imgBg, config().room.endPage, [this] { closeWidget(); });
    });

    const auto countPanel = need(*page, COUNT);
    countPanel->setScale(config().freespinEndCountLabelScale);
    const auto count = SlotsFreeSpinPageParts::addNumber(*countPanel, std::to_string(freeSpinCount));
    count->setScale(row.countScale);
    count->setOpacity(0);
    count->run(act::fadeIn(0.8));

    const auto winPanel = need(*page, WIN);
    winPanel->setScale(winPanel->scaleX() * config().freespinEndWinLabelScale);
    const auto win = SlotsFreeSpinPageParts::addChips(*winPanel, chips);
    if (row.countingTime <= 0) {
        if (show_) show_->follow(chips, chips);
        return;
    }
    win->setText("0");
    scrollEffect_ = std::make_unique<SlotsNumberScrollEffect>(
        [win](const std::string& text) { win->setText(text); }, [this] { cheer(); });
    scrollEffect_->showScrollEffect(chips, row.countingTime);
}

// Who stands in the middle looks over the board.
void SlotsFarmFreeSpinEndWidget::showOn(Node& stage, Node& board) {
    show_ = stage.add(create<SlotsPartyShow>());
    show_->setPosition(0, 0);
    const float hero = show_->place("hero").position.x;
    if (hero != 0) {
        const float room = std::min(MOST_ROOM, (screenSize().width - NARROW) * 0.3F);
        board.setX(board.position().x + (hero < 0 ? room : -2 * BOARD_ASIDE - room));
        return;
    }
    board.setScale(LOW_BOARD);
    board.setPosition(board.position().x - BOARD_ASIDE * LOW_BOARD, LOW_BOARD_Y);
    show_->lookOver();
}

void SlotsFarmFreeSpinEndWidget::cheer() {
    if (chips <= 0) return;
    if (show_) show_->cheer();
    if (hero_) SlotsParty::cheer(*hero_);
}

void SlotsFarmFreeSpinEndWidget::tick(double dt) {
    if (!scrollEffect_) return;
    scrollEffect_->update(dt);
    if (show_) show_->follow(static_cast<Chips>(scrollEffect_->showNumber), chips);
}

void SlotsFarmFreeSpinEndWidget::addTexts(const SlotsFreeSpinPage& texts) {
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnBack, texts, config().freeSpinEndPagePos);
    SlotsFreeSpinPageParts::joinSpinsPlayed(*imgBg, *need(*imgBg, COUNT), *need(*imgBg, WIN));
}

void SlotsFarmFreeSpinEndWidgetLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    addTexts(config().room.endPage);
}

}  // namespace slots
