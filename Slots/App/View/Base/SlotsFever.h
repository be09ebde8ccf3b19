#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace engine {
class Skeleton;
}

namespace slots {

class LivingPicture;
class SlotsBaseGameView;

// What free spins do to the machine: the more they have won, the hotter it runs, in three steps; and before
// the reels turn, light gathers round them. The machine's skeleton draws it (art/library/fever.xml); who
// else comes with a step the theme lists as "hot1" to "hot3", behind the figures as "skyHot1" to "skyHot3",
// and on the frame as "frameHot1" to "frameHot3".
class SlotsFever : public Node {
  public:
    static constexpr double GATHERING = 0.5;  // seconds until the reels turn

    static SlotsFever& of(SlotsBaseGameView& gameView);
    explicit SlotsFever(SlotsBaseGameView& gameView) : delegate_(gameView) {}

    void begin();
    void end();
    // So much the series has won, as the player sees it.
    void follow(Chips won);
    // The last spin has been played: all lights come on until the sum is told, and two who brought wins come
    // back from both sides.
    void finish();
    // The reels are about to turn.
    void announceSpin();
    void reelsTurn();
    // The spin has won: somebody comes by over the reels, and what wins on them lights up as it lands.
    void heraldWin();
    void showWinnerLanding(Point world, int column);
    // The spin has won nothing, and others follow: a small mishap over the reels, where the machine has any.
    void mockLoss();
    // A game within the free spins is about to open.
    void heraldGame();

  private:
    static constexpr int BESIDE_FIGURES = 11;

    void heatUp();
    void sendPasser();
    Ref<Skeleton> showVisitor(const std::string& act, int visit);
    void announceLastSpin();
    void invite(LivingPicture& picture, const std::string& guests, int z = BESIDE_FIGURES);
    // The reels may have moved.
    void standRoundReels();

    SlotsBaseGameView& delegate_;
    Ref<Skeleton> behind_;  // the reels and the figures beside them
    Ref<Skeleton> before_;  // the reels
    std::vector<Ref<Skeleton>> guests_;
    int step_ = 0;
    int visits_ = 0;
    int losses_ = 0;
    int games_ = 0;
    int sendOffs_ = 0;
    bool isHeralding_ = false;
};

}  // namespace slots
