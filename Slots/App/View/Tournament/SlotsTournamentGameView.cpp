#include "Slots/App/View/Tournament/SlotsTournamentGameView.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsTournamentGameView>("SlotsTournamentGameView");

constexpr int AWAITED = 5;  // the others sit there already

}  // namespace

void SlotsTournamentGameView::loadControl() {
    control = (*Controls::all().find("SlotsSitNGoControl"))(*this);
    control->init();
}

void SlotsTournamentGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    decorate();
    addWaitingTip();
    bar().setSpinButtonVeiled(true);
    bar().setCredits(playedTournament()->tournamentBaseCredits);
    bar().showTime(playedTournament()->tournamentTotalTime);
    listen<SlotsTournamentStartMessage>(app().notificationCenter, [this](const auto& start) {
        awaitPlayers(start.time - playedTournament()->tournamentTotalTime);
    });
}

SlotsTournamentBottomBar& SlotsTournamentGameView::bar() const {
    return static_cast<SlotsTournamentBottomBar&>(*bottomBar);
}

void SlotsTournamentGameView::decorate() {
    constexpr float BEYOND_CORNER = 60;
    constexpr float CUP = 72;                // and what it stands on: only the pillar below grows
    constexpr float BELOW_SECOND_SEAT = 34;  // the cup is seen between the players on the right
    const auto banner = add(create<Sprite>("Slots_tournament_bg.png"), SlotsWidgetZIndex::TableFg + 1);
    banner->setAnchor(0, 1);
    banner->setPosition(-BEYOND_CORNER, screenSize().height + BEYOND_CORNER);
    const auto trophy = add(create<Sprite>("Slots_trophy.png"), SlotsWidgetZIndex::TableFg + 1);
    trophy->setAnchor(1, 0);
    trophy->setSlice(0, 0, 0, CUP);
    trophy->setSize({trophy->size().width, screenSize().height / 2 - BELOW_SECOND_SEAT});
    trophy->setPosition(screenSize().width, 0);
}

void SlotsTournamentGameView::addWaitingTip() {
    waitTip_ = add(create<Sprite>("Slots_wait_player.png"), SlotsWidgetZIndex::SmallEffect);
    waitTip_->setPosition(screenSize().center());
    playerWait_ = waitTip_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 45));
    playerWait_->setPosition(waitTip_->size().center() - Point{52, 0});
    setAwaited(AWAITED);
}

// Whoever comes back to a race that runs finds all seats taken.
void SlotsTournamentGameView::awaitPlayers(double seconds) {
    waitTip_->stopActions();
    if (seconds <= 0) {
        setAwaited(0);
        return;
    }
    for (int left = AWAITED - 1; left >= 0; --left)
        waitTip_->run(act::sequence({act::delay(seconds * (AWAITED - left) / AWAITED),
                                     act::call([this, left] { setAwaited(left); })}));
}

void SlotsTournamentGameView::setAwaited(int players) {
    playerWait_->setText(std::to_string(players));
    if (players > 0) return;
    waitTip_->setVisible(false);
    bar().setSpinButtonVeiled(false);
}

}  // namespace slots
