/*
 * Lets a ball fall across the screen and pays the mystery prize when it is tapped or reaches the
 * bottom. The step waits in update until no page would cover it, and then runs to its end. Both
 * the fall and the tap lead to getMJackpot, so a tap has to cancel the fall first.
 */
#include "Slots/App/View/Tournament/SlotsFlowMJackpotItem.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowMJackpotItem::SlotsFlowMJackpotItem(double type, Chips win, SlotsTournamentBottomBar& bottomBar)
    : SlotsFlowTournamentJackpot(bottomBar), type_(type), win_(win) {
    name = NAME;
    flowSort = SlotsWorkflowSort::LevelJackpot;
    // The step doesn't hold up the others, and for the same reason the page test in update never
    // counts the step itself.
    pauseFlow = false;
}

// Starts only when no page is open and none that follows a spin is queued, as it would cover the falling
// ball.
void SlotsFlowMJackpotItem::update(double dt) {
    const auto isPage = [](const auto& step) {
        return step->pauseFlow && step->flowSort <= SlotsWorkflowSort::FreeSpinEnd;
    };
    const bool isUncovered =
        !delegate->isBehindPage() && std::ranges::none_of(delegate->workflow.flowItemsList(), isPage);
    // Once the panel exists, the updates go on even if a page opens, so a ball that has started
    // isn't frozen halfway.
    if (panel || isUncovered) SlotsFlowTournamentJackpot::update(dt);
}

void SlotsFlowMJackpotItem::startFlow() {
    const Size screen = screenSize();
    const float x = screen.width * static_cast<float>(Engine::get().random().real());
    ball_ = panel->add(create<Sprite>(), 1);
    ball_->setName("mysteryBall");
    ball_->setPosition(x, screen.height + 50);
    ball_->run(act::forever(tournamentEffect("mjackpot", "mysteryball", 7)));
    // Runs in parallel with the endless frame animation. If nobody taps, the ball arrives after 5
    // seconds and the prize is collected anyway.
    ball_->run(act::sequence({act::moveTo(5, {screen.width / 2, 70}), act::call([this] { getMJackpot(); })}));
    // Ignores a tap right after the ball appears, as it was meant for a node below.
    constexpr double TAP_DELAY_SECONDS = 0.8;
    ball_->after(TAP_DELAY_SECONDS, [this] {
        // The touch area is far larger than needed for an exact hit, so a tap near the moving ball
        // counts too.
        ball_->setTouchSize({1000, 1000});
        ball_->onTap([this] { onClickMJackpot(); });
    });
}

void SlotsFlowMJackpotItem::onClickMJackpot() {
    ball_->setTouchEnabled(false);
    // Ends the fall, whose last action would otherwise collect the prize a second time, and the
    // endless frames, which would compete with the burst.
    ball_->stopActions();
    ball_->run(act::sequence(
        {tournamentEffect("mjackpot_boom", "mysteryboom", 28), act::call([this] { getMJackpot(); })}));
}

void SlotsFlowMJackpotItem::getMJackpot() {
    app().stateManager->slotsCommand.getMJackpot(type_);
    delegate->control->holdJackpot(0, win_);
    // The number starts where the ball is now, so the position is read before the ball is removed.
    playJackpotNumberAnimation(win_, ball_->position(), {.delaySeconds = 0.7, .time = 0.5, .targetY = 40}, 0);
    ball_->remove();
}

}  // namespace slots
