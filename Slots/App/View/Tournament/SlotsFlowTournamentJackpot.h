#pragma once

#include <string>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

class SlotsTournamentBottomBar;

// The frames of one of the tournament's effect sheets.
Ref<Action> tournamentEffect(const std::string& sheet, const std::string& frames, int count);

// What the jackpots of a tournament share: the amount appears, flies to the score, and the score flashes and
// counts up.
class SlotsFlowTournamentJackpot : public SlotsResultFlowItem {
  public:
    void update(double dt) override;
    void cleanup() override;

  protected:
    struct Flight {
        double delaySeconds;  // seconds before it flies
        double time;
        float targetY;
    };

    explicit SlotsFlowTournamentJackpot(SlotsTournamentBottomBar& bottomBar) : bottomBar_(bottomBar) {}
    virtual void startFlow() = 0;

    // Ends the step, and the score no longer holds the amount back.
    void playJackpotNumberAnimation(Chips amount, Point from, const Flight& flight, int level);

    Ref<Node> panel;  // holds all pictures of the step, whose actions end with it

  private:
    void playScoreAnimation(int level);

    SlotsTournamentBottomBar& bottomBar_;
};

}  // namespace slots
