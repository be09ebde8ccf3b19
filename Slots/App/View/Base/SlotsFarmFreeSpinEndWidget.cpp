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
#include "Slots/App/View/Effect/SlotsPartyShow.h"

namespace slots {
namespace {
const bool registered =
    EndPages::all().add<SlotsFarmFreeSpinEndWidget>("SlotsFarmFreeSpinEndWidget") &&
    EndPages::all().add<SlotsFarmFreeSpinEndWidgetLocalized>("SlotsFarmFreeSpinEndWidgetLocalized");

constexpr double HERO_AT = 0.05;  // he comes with the page

constexpr float BOARD_ASIDE = 140;  // from the middle of its picture
constexpr float NARROW = 960;
constexpr float MOST_ROOM = 80;
constexpr float LOW_BOARD = 0.68F;
constexpr float LOW_BOARD_Y = 203;

// Who stands in the middle looks over the board.
Ref<SlotsPartyShow> showOn(Node& stage, Node& board) {
    const auto show = stage.add(create<SlotsPartyShow>());
    show->setPosition(0, 0);
    const float hero = show->place("hero").position.x;
    if (hero != 0) {
        const float room = std::min(MOST_ROOM, (screenSize().width - NARROW) * 0.3F);
        board.setX(board.position().x + (hero < 0 ? room : -2 * BOARD_ASIDE - room));
        show->makeRoom();
        return show;
    }
    board.setScale(LOW_BOARD);
    board.setPosition(board.position().x - BOARD_ASIDE * LOW_BOARD, LOW_BOARD_Y);
    show->lookOver();
    return show;
}

}  // namespace

void SlotsFarmFreeSpinEndWidget::loadPage() {
    const SlotsFreeSpinPage& row = config().room.endPage;
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout(layoutName())));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    imgBg = need(*page, "page");
    btnBack = need<Button>(*page, "back");
    SlotsFreeSpinPageParts::openPage(*imgBg);
    keepPartyForWins(*page);
    // A whole show, or the hero alone, as the layout has room for them; for no win there is no show.
    const auto stage = page->findByName("show");
    const auto board = stage ? need(*page, "board") : nullptr;
    const auto show = stage && chips > 0 ? showOn(*stage, *board) : nullptr;
    if (stage && !show) board->setX(board->position().x - BOARD_ASIDE);  // alone, in the middle
    const auto hero = show ? nullptr : SlotsParty::dress(*page, HERO_AT, chips > 0);
    if (hero && chips > 0) SlotsParty::rejoice(*hero);
    SlotsFreeSpinPageParts::startPulse(*btnBack, [this] {
        btnBack->setTouchEnabled(false);
        if (scrollEffect_ && scrollEffect_->isRolling()) scrollEffect_->onScrollEnd();
        SlotsFreeSpinPageParts::leavePage(*imgBg, config().room.endPage, [this] { closeWidget(); });
    });

    const auto countPanel = need(*page, "count");
    countPanel->setScale(config().freespinEndCountLabelScale);
    const auto count = SlotsFreeSpinPageParts::addNumber(*countPanel, std::to_string(freeSpinCount));
    count->setScale(row.countScale);
    count->setOpacity(0);
    count->run(act::fadeIn(0.8));

    const auto winPanel = need(*page, "win");
    winPanel->setScale(winPanel->scaleX() * config().freespinEndWinLabelScale);
    const auto win = SlotsFreeSpinPageParts::addChips(*winPanel, chips);
    if (row.countingTime <= 0) {
        if (show) show->follow(chips, chips);
        return;
    }
    win->setText("0");
    scrollEffect_ = std::make_unique<SlotsNumberScrollEffect>(
        [this, win, show](const std::string& text) {
            win->setText(text);
            if (show) show->follow(static_cast<Chips>(scrollEffect_->showNumber), chips);
        },
        [this, show, hero] {
            if (chips <= 0) return;
            if (show) show->cheer();
            if (hero) SlotsParty::cheer(*hero);
        });
    scrollEffect_->showScrollEffect(chips, row.countingTime);
}

void SlotsFarmFreeSpinEndWidget::tick(double dt) {
    if (scrollEffect_) scrollEffect_->update(dt);
}

void SlotsFarmFreeSpinEndWidget::addTexts(const SlotsFreeSpinPage& texts) {
    SlotsFreeSpinPageParts::addTexts(*imgBg, *btnBack, texts, config().freeSpinEndPagePos);
    const auto sum = need(*imgBg, "win");
    SlotsFreeSpinPageParts::joinSpinsPlayed(*imgBg, *need(*imgBg, "count"), *sum);
    if (chips == 0) putComfortInPlaceOf(*sum, *imgBg);
}

void SlotsFarmFreeSpinEndWidgetLocalized::loadPage() {
    SlotsFarmFreeSpinEndWidget::loadPage();
    addTexts(words());
}

}  // namespace slots
