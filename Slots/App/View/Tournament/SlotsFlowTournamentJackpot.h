#pragma once

#include <string>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

class SlotsTournamentBottomBar;

// Returns an animation of the frames of one of the tournament's effect sheets.
Ref<Action> tournamentEffect(const std::string& sheet, const std::string& frames, int count);

// Base class of the tournament's jackpot steps: the amount appears and flies to the score, which flashes and
// counts up.
class SlotsFlowTournamentJackpot : public SlotsResultFlowItem {
  public:
    void cleanup() override;

  protected:
    struct Flight {
        double delaySeconds;  // until the amount flies to the score
        double time;
        float targetY;
    };

    explicit SlotsFlowTournamentJackpot(SlotsTournamentBottomBar& bottomBar) : bottomBar_(bottomBar) {}
    void start() override;
    virtual void startFlow() = 0;

    // Moves the amount to the score, which includes it from then on, and ends the step.
    void playJackpotNumberAnimation(Chips amount, Point from, const Flight& flight, int level);

    Ref<Node> panel;  // layer for the step's nodes, removed at its end

  private:
    void playScoreAnimation(int level);

    SlotsTournamentBottomBar& bottomBar_;
};

}  // namespace slots
