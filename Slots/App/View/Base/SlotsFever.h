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
    // Before the first and the last spin of a series the figures send the reels off; the others are left
    // alone.
    void sendSpinOff();
    // The reels are about to turn.
    void announceSpin();
    // Somebody or something is over the reels: until it has gone they stand.
    bool isOverReels() const { return overReels_ > 0; }
    // The spin has won: what wins lights up as it lands.
    void heraldWin() { isHeralding_ = true; }
    void showWinnerLanding(Point world, int column);
    // The reels stand. After some spins in a row that have won nothing, where others follow, a small mishap
    // happens over them, if the machine has any.
    void spinCompleted(bool hasWon);
    // A game within the free spins is about to open.
    void heraldGame();
    void update(double dt) override;

  private:
    static constexpr int BESIDE_FIGURES = 11;

    // In tournaments the arena, where nobody of the machine stands.
    LivingPicture& scenery() const;
    void heatUp();
    void sendPasser();
    void showVisitor(const std::string& act, int visit, double moment = 0);
    void announceLastSpin();
    void keepReels(double seconds);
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
    int lossesInARow_ = 0;
    int games_ = 0;
    int sendOffs_ = 0;
    double overReels_ = 0;  // seconds until they are free
    bool isHeralding_ = false;
};

}  // namespace slots
