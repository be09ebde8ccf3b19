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

constexpr int MISSING_PLAYERS = 5;  // shown when the countdown begins

}  // namespace

void SlotsTournamentGameView::loadControl() {
    control = (*Controls::all().find("SlotsSitNGoControl"))(*this);
    control->init();
}

void SlotsTournamentGameView::loadUI() {
    SlotsBaseGameView::loadUI();
    addDecorations();
    addWaitingTip();
    bar().setSpinButtonDimmed(true);
    bar().setCredits(currentTournament()->tournamentBaseCredits);
    bar().showTime(currentTournament()->tournamentTotalTime);
    listen<SlotsTournamentStartMessage>(app().notificationCenter, [this](const auto& start) {
        countMissingPlayers(start.time - currentTournament()->tournamentTotalTime);
    });
}

SlotsTournamentBottomBar& SlotsTournamentGameView::bar() const {
    return static_cast<SlotsTournamentBottomBar&>(*bottomBar);
}

void SlotsTournamentGameView::addDecorations() {
    constexpr float BEYOND_CORNER = 60;
    constexpr float CUP_HEIGHT = 72;         // with its stand: only the pillar below is stretched
    constexpr float BELOW_SECOND_SEAT = 34;  // keeps the cup visible between the players on the right
    const auto banner = add(create<Sprite>("Slots_tournament_bg.png"), SlotsWidgetZIndex::TableFg + 1);
    banner->setAnchor(0, 1);
    banner->setPosition(-BEYOND_CORNER, screenSize().height + BEYOND_CORNER);
    const auto trophy = add(create<Sprite>("Slots_trophy.png"), SlotsWidgetZIndex::TableFg + 1);
    trophy->setAnchor(1, 0);
    trophy->setSlice(0, 0, 0, CUP_HEIGHT);
    trophy->setSize({trophy->size().width, screenSize().height / 2 - BELOW_SECOND_SEAT});
    trophy->setPosition(screenSize().width, 0);
}

void SlotsTournamentGameView::addWaitingTip() {
    waitTip_ = add(create<Sprite>("Slots_wait_player.png"), SlotsWidgetZIndex::SmallEffect);
    waitTip_->setPosition(screenSize().center());
    playerWait_ = waitTip_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 45));
    playerWait_->setPosition(waitTip_->size().center() - Point{52, 0});
    setMissingPlayers(MISSING_PLAYERS);
}

// Counts the missing players down to 0 in `seconds`, or hides them at once if the tournament is running.
void SlotsTournamentGameView::countMissingPlayers(double seconds) {
    waitTip_->stopActions();
    if (seconds <= 0) {
        setMissingPlayers(0);
        return;
    }
    for (int left = MISSING_PLAYERS - 1; left >= 0; --left)
        waitTip_->run(act::sequence({act::delay(seconds * (MISSING_PLAYERS - left) / MISSING_PLAYERS),
                                     act::call([this, left] { setMissingPlayers(left); })}));
}

void SlotsTournamentGameView::setMissingPlayers(int players) {
    playerWait_->setText(std::to_string(players));
    if (players > 0) return;
    waitTip_->setVisible(false);
    bar().setSpinButtonDimmed(false);
}

}  // namespace slots
