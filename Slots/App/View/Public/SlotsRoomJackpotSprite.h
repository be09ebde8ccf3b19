#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "Common/Messages.h"
#include "Slots/App/Controller/SlotsRoomConfig.h"
#include "Slots/App/View/Public/SlotsRoomJackpotValues.h"

namespace engine {
class Skeleton;
}

namespace slots {

class SlotsBaseGameView;
class SlotsFlowHandlerItem;
class SlotsJackpotBetTip;

// The jackpots that all players of a room share, at the right edge of the machine screen: one to three
// figures with a counter each. It listens to the room by itself; the game view hands it the winners and
// changes of the bet, and the room's entry animation starts it. It lies at Players - 5 of the view.
class SlotsRoomJackpotSprite : public Node {
  public:
    explicit SlotsRoomJackpotSprite(SlotsBaseGameView& gameView);
    void init() override;
    void update(double dt) override;

    virtual void showEnterRoomAnimation();
    // The figures have come, or are coming, onto the screen.
    bool hasStartedEntering() const { return hasInit_ || enteringCount_ > 0; }
    // Winners are presented one after another, once the figures stand: the player as a step of the spin that
    // has won it, others when the machine can be seen.
    void winJackpot(const JackpotWinner& winner);
    // The player's own, until its page has closed.
    std::optional<JackpotWinner> pendingWin() const;
    virtual void betChangeEvent();

    // ---- for whoever presents a winner his own way ----
    // Coins burst out of the counter that has been won.
    void showCoinEffect();
    // It grows over all others; the player's own makes room for his celebration.
    void showValueLabelBigger();
    static Point getWinnerPos() { return {screenSize().width, screenSize().height - 180}; }

  protected:
    enum Track { ENTER = 1, NORMAL = 2, WIN = 3 };

    struct Level {
        const SlotsJackpotFigure& layout;
        Ref<Skeleton> figure;
        Ref<BitmapLabel> label;
        bool canWin = true;
    };

    virtual void showJackpotTips();
    virtual int getJackpotNodeZOrder(int level) const { return 2 * level; }
    // From the middle of the screen's right edge; the counter goes with its figure.
    virtual Point getJackpotNodePos(const SlotsJackpotFigure& look) const { return look.position; }
    virtual std::string winSound(int /*level*/) const { return "SlotsAudio_jackpot_win"; }
    void showOneEnterRoomAnimation(Level& level, const std::string& sound = "SlotsAudio_jackpot_enter");
    // Looks whether the bet reaches the level's minimum, and shows it.
    bool checkBetCanWinJackpot(Level& level);
    const std::string& animationOf(const SlotsJackpotAnimation& animation, Level& level);

    // The figures stand, and none enters. The first of them is the last to come.
    bool isEntryFinished() const;
    // The level whose winner is being presented; 0: none.
    int isShowingLevel() const { return values_.winner() ? values_.winner()->jackpotLevel : 0; }

    SlotsBaseGameView& delegate;
    std::vector<Level> levels;

  private:
    void addLevel(const SlotsJackpotFigure& look);
    void setJackpotValues(const std::map<int, Chips>& values, bool isInit);
    void onFigureEnd(Level& level, int track);
    void addMyWinFlow(Chips chips);
    bool canShowNextWinner() const;
    void showWinJackpot();
    void showWinJackpotAnimation();
    void showWinnerWidget();
    Level& wonLevel() { return levels.at(static_cast<std::size_t>(std::max(1, isShowingLevel()) - 1)); }
    bool isIdle() const { return isEntryFinished() && !values_.winner(); }

    const SlotsRoomJackpots& room_;
    SlotsRoomJackpotValues values_;
    Ref<SlotsJackpotBetTip> tip_;
    int enteringCount_ = 0;
    bool hasInit_ = false;  // the first figure stands
    bool isWinnerShown_ = false;
    std::shared_ptr<SlotsFlowHandlerItem> myWinFlow_;
    bool isMyTurn_ = false;
};

}  // namespace slots
