/*
 * Fits the machine's top bar to a screen where chips and level are shown in the bottom bar. The
 * chips counter, the coin flights and the position queries all go to the shared bar_, and only the
 * exit button is created here.
 */
#include "Slots/App/Theme/View/Bars/KZTopBarView.h"

#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

KZTopBarView::KZTopBarView(SlotsBaseGameView& gameView, Ref<KZBottomBarView> bar)
    : TopBar(gameView), bar_(std::move(bar)) {}

void KZTopBarView::init() {
    setCascadeOpacity(true);
    chips = std::make_unique<SlotsChipsCounter>(bar_->chipsLabel(), gameData().getChips());
    // The button is a child of the game view, not of this bar, so it is placed and ordered among
    // the view's own children.
    const auto home = delegate.add(create<Button>("slots_btn_exit.png", "slots_btn_exit_on.png"),
                                   SlotsWidgetZIndex::PushWidget);
    home->setName("exit");
    home->setAnchor(0, 1);
    home->setPosition(0, screenSize().height);
    setExit(home);
    home->setTouchSize(home->size());
}

void KZTopBarView::flyCoins() {
    flyCoinsInto(bar_->progressPosition(), bar_->coinPosition(), LEVEL_UP);
}

void KZTopBarView::flyCollectBonusCoins() {
    const Size screen = screenSize();
    // Measured from the right and upper edges: on a screen of 960 x 640 the coins start at (860,
    // 505).
    flyCoinsInto({screen.width - 100, screen.height - 135}, bar_->coinPosition(), COLLECT_BONUS);
}

void KZTopBarView::updatePlayerLevel() {
    bar_->updatePlayerLevel();
}

std::optional<Point> KZTopBarView::getChipsLabelPosition() const {
    return bar_->coinPosition();
}

std::optional<Point> KZTopBarView::getProgressPosition() const {
    return bar_->progressPosition();
}

}  // namespace slots
