#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsWinNumber.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// What tells one win screen from another.
struct SlotsWinLook {
    // A picture of the machine's own that lands on the title: a plate, then the words on it.
    struct TitlePart {
        const char* picture;
        double at;
        float y = 0;
        float scale = 1;
    };

    std::string skeleton;
    std::vector<TitlePart> title = {};
    std::string intro;
    std::string idle = {};  // loops after the intro; "" = the intro's last pose stays
    float skeletonY = 0;    // from the middle of the screen
    float numberY = 0;
    float numberScale = 1;
    std::string numberBackground = {};
    SlotsItemRain::Piece piece = SlotsItemRain::Piece::Coin;
    float pieceScale = 1;
    int piecesATick = 1;
    float rainY = 0;
    bool isRainEarly = false;  // coins fly while the intro still plays
    std::string countingSound;
    double countingTime = CountingTime::GREAT_WIN;
    bool hasHero = false;     // the hero of the machine stands beside the title
    bool hidesReels = false;  // behind him lies his world, where the machine has a picture of it
};

// Darkens the machine, plays a title, then counts the win up amid a burst of coins or gems. A tap after the
// title shows the whole win at once.
class SlotsWinCelebration : public Panel {
  public:
    SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver);
    void init() override;
    void onEnter() override;
    void onExit() override;
    // Called by the page that shows it.
    void tick(double dt);
    void skip();

  private:
    void addGround();
    void addHero();
    void addTitle();
    void addTitleParts();
    // Once as strongly as that, then softly again and again.
    void beatTitle(float strength);
    void addNumber();
    void onAnimationEnd();
    void startRain();
    void stopRain();
    float titleX() const;

    const SlotsWinLook& look_;
    const Chips win_;
    const std::function<void()> onOver_;
    Ref<Node> stage_;  // everything but the rain, from the middle of the screen
    Ref<Skeleton> skeletonNode_;
    Ref<Node> title_;
    Ref<ParticleEmitter> sparks_;
    Ref<Sprite> hero_;
    Ref<SlotsWinNumber> chipsLable_;
    Ref<Sprite> numberBackground_;
    Ref<SlotsItemRain> rain_;
    bool animationFinished_ = false;
    bool chipsAdding_ = false;
    bool hasSkipped_ = false;
    Chips thirds_ = 0;  // of the win, counted so far
};

}  // namespace slots
