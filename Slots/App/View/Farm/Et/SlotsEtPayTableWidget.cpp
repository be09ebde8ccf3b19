#include "Slots/App/View/Farm/Et/SlotsEtPayTableWidget.h"

#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"

namespace slots {
namespace {

const bool registered = PayTables::all().add<SlotsEtPayTableWidget>("SlotsEtPayTableWidget");

constexpr int SPECIAL_SYMBOLS_PAGE = 2;
// Positions of the arrows beside the content of the pages, relative to the centre of the screen.
constexpr Point BACK{342, -15}, NEXT{342, -160};

}  // namespace

void SlotsEtPayTableWidget::loadUI() {
    showReels(false);
    SlotsPayTableWidget::loadUI();
    setTouchEnabled(false);
    setFill({});
    setScale(delegate.tableScale());   // fits the frame of the reels
    delegate.lineBoxes->slide(false);  // makes room for the arrows
    closeButton->setTouchSize({70, 70});
    bringToFront(preButton, BACK);
    bringToFront(nextButton, NEXT);
}

// Moves an arrow button above the frame and the players' seats, which would cover it on the page.
void SlotsEtPayTableWidget::bringToFront(const Ref<Button>& arrow, Point place) {
    arrow->detach();
    delegate.add(arrow, SlotsWidgetZIndex::Players + 1);
    arrow->setPosition(screenSize().center() + place * delegate.tableScale());
}

void SlotsEtPayTableWidget::removeChild() {
    showReels(true);
    preButton->remove();
    nextButton->remove();
}

void SlotsEtPayTableWidget::showReels(bool isShow) {
    delegate.spinItemsView->setVisible(isShow);
    delegate.lineView->setVisible(isShow);
    // Hides the background of the reels while the pay table is open, as it would cover the page.
    delegate.tableBg->setVisible(isShow);
}

void SlotsEtPayTableWidget::refreshContent() {
    SlotsPayTableWidget::refreshContent();
    if (texts_) texts_->remove();
    texts_ = payTableBg->add(create<Node>());
    texts_->setSize(payTableBg->size());
    if (pageIndex != SPECIAL_SYMBOLS_PAGE) return;
    using SlotsFreeSpinPageParts::addText;
    addText(*texts_, "Slots_paytable1_bonus.png", Point{-262, -82});
    addText(*texts_, "Slots_paytable1_wild.png", Point{-36, -82});
    addText(*texts_, "Slots_paytable1_scatter.png", Point{190, -82});
}

}  // namespace slots
