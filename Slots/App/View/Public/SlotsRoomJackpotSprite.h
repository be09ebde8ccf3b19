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
// animated figures, each with a counter.
class SlotsRoomJackpotSprite : public Node {
  public:
    explicit SlotsRoomJackpotSprite(SlotsBaseGameView& gameView);
    void init() override;
    void update(double dt) override;

    virtual void showEnterRoomAnimation();
    // Whether the jackpots' figures have entered the screen or are entering it.
    bool hasStartedEntering() const { return hasEntered_ || enteringCount_ > 0; }
    // Queues a winner. Winners are presented one after another when the figures have entered: the player's
    // own win as a step after the spin, other wins outside free spins when no step blocks play.
    void winJackpot(const JackpotWinner& winner);
    // Returns the player's own win until it has been presented.
    std::optional<JackpotWinner> pendingWin() const;
    virtual void betChangeEvent();

    // ---- effects that only the developer menu shows ----
    // Shows coins that burst out of the counter of the won jackpot.
    void showCoinEffect();
    // Enlarges the won counter above all others, or hides it if the player's own celebration needs the room.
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
    // Returns a figure's position, from the middle of the screen's right edge. The counter moves with its
    // figure.
    virtual Point getJackpotNodePos(const SlotsJackpotFigure& look) const { return look.position; }
    virtual std::string winSound(int /*level*/) const { return "SlotsAudio_jackpot_win"; }
    void showOneEnterRoomAnimation(Level& level, const std::string& sound = "SlotsAudio_jackpot_enter");
    // Checks whether the bet reaches the level's minimum, and shows it. Returns the result.
    bool checkBetCanWinJackpot(Level& level);
    const std::string& animationOf(const SlotsJackpotAnimation& animation, Level& level);

    // Whether the figures of all jackpots have entered the screen. The first one never enters before the
    // others.
    bool isEntryFinished() const;
    // Returns the level whose winner is being presented, or 0.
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
    bool hasEntered_ = false;  // at least one figure has entered
    bool isWinnerShown_ = false;
    std::shared_ptr<SlotsFlowHandlerItem> myWinFlow_;
    bool isMyTurn_ = false;
};

}  // namespace slots
