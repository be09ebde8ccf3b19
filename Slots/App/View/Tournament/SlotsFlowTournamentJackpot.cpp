#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Tournament/SlotsTournamentBottomBar.h"

namespace slots {

Ref<Action> tournamentEffect(const std::string& sheet, const std::string& frames, int count) {
    return GameUtil::animateWithFile("Slots/tournament/Effect/TournamentEffect_" + sheet + ".plist",
                                     "Slots_effect_" + frames + "%d.png", count);
}

void SlotsFlowTournamentJackpot::start() {
    panel = delegate->add(create<Panel>(screenSize()), SlotsWidgetZIndex::SmallEffect);
    startFlow();
}

void SlotsFlowTournamentJackpot::cleanup() {
    if (panel) panel->remove();
}

void SlotsFlowTournamentJackpot::playJackpotNumberAnimation(Chips amount, Point from, const Flight& flight,
                                                            int level) {
    const auto number = panel->add(create<BitmapLabel>("font/font_number_not_that_yellow.fnt",
                                                       "+" + GameUtil::formatNumberWithFormat(amount)),
                                   100);
    number->setPosition(from);
    number->setScale(0.4F);
    number->run(act::sequence({act::scaleTo(0.3, 1), act::delay(flight.delaySeconds),
                               act::moveTo(flight.time, {screenSize().width / 2, flight.targetY}),
                               act::call([this, level] { playScoreAnimation(level); })}));
}

void SlotsFlowTournamentJackpot::playScoreAnimation(int level) {
    delegate->control->refreshScore(level, true);
    if (const auto score = bottomBar_.getScorePanel()) {
        const auto flash = score->add(create<Sprite>(), 1);
        flash->setPosition(score->size().center());
        flash->run(act::sequence({tournamentEffect("score", "scoreup", 19), act::removeSelf()}));
    }
    isOver = true;
    cleanup();
}

}  // namespace slots
