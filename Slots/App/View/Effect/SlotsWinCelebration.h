#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/Effect/SlotsPartyShow.h"
#include "Slots/App/View/Effect/SlotsWinNumber.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// What tells one win screen from another.
struct SlotsWinLook {
    // A picture of the machine's own that lands on a place of its show.
    struct TitlePart {
        const char* picture;
        double at;
        std::string place = "title";
        float scale = 1;
    };

    std::string skeleton;
    std::vector<TitlePart> title = {};
    std::string intro;
    std::string idle = {};             // loops after the intro; "" = the intro's last pose stays
    std::string skeletonAt = "title";  // a place of the show
    float numberScale = 1;
    std::string numberBackground = "slots_party_sum.png";
    std::string numberCaption = {};  // on its upper rim
    std::string button = {};         // below it: says that a tap is enough
    std::string stage = {};  // carries title and sum in place of crown and plate, where the machine has it
    SlotsItemRain::Piece piece = SlotsItemRain::Piece::Coin;
    float pieceScale = 1;
    float rainY = 0;
    bool isRainEarly = false;  // coins fly while the intro still plays
    bool isRich = false;       // begins where lesser wins end
    std::string countingSound;
    double countingTime = CountingTime::GREAT_WIN;
};

// Opens the machine's show, plays a title, then counts the win up amid a burst of coins or gems. It rises in
// three acts: with each the sum grows; the second is played under fireworks, in the third rays turn behind
// the hero and the words glow. A tap after the title shows the whole win at once.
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
    // Where title and sum stand: on the stage that the machine has for them, or on the places of its show.
    struct Places {
        bool hasStage = false;
        std::optional<Point> title = {};  // of all its parts
        float titleScale = 1;
        Point sum = {};
        float sumSize = 1;  // with caption and button
        float sumWidth = 0;
        float sumScale = 1;  // of the number alone
    };
    Places places() const;

    void addRain();
    void addStage();
    void addTitle();
    void addTitlePart(const SlotsWinLook::TitlePart& part);
    SlotsPartyShow::Place placeWord(const SlotsWinLook::TitlePart& part) const;
    // Once as strongly as that, then softly again and again.
    void beatTitle(float strength);
    void addNumber();
    void addButton();
    void beginAct(Chips act);
    void lightUp();
    void addRays();
    void glowTitle();
    void finish();
    void onAnimationEnd();
    void startRain();
    void stopRain();

    const SlotsWinLook& look_;
    const Chips win_;
    const std::function<void()> onOver_;
    Ref<SlotsPartyShow> show_;
    Places places_;
    Ref<Node> ground_;
    Ref<Node> title_;
    Ref<ParticleEmitter> sparks_;
    Ref<SlotsWinNumber> chipsLable_;
    Ref<Node> sum_;  // the number on its plate
    Ref<Node> button_;
    Ref<SlotsItemRain> rain_;
    bool isCrowned_ = false;
    bool animationFinished_ = false;
    bool chipsAdding_ = false;
    bool hasSkipped_ = false;
    Chips act_ = 0;
};

}  // namespace slots
