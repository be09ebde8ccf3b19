#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsSpinWorkflow.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"
#include "engine/graphics/SheetInUse.h"

namespace slots {

class SlotsBaseGameView;
class SlotsColumnFlowItem;
class SlotsMachineConfig;
class SlotsPreSpinFlowItem;
class SlotsSpinFlowItem;
class SlotsSpinTimeOutFlowItem;
class SlotsWinShadow;

// The reels: symbols in columns behind a window, moved by the steps of a spin queue of their own.
// Machine types derive their grid and override hooks; an override calls the base unless it replaces it.
class SlotsSpinItemsWidget : public Node {
  public:
    explicit SlotsSpinItemsWidget(SlotsBaseGameView& gameView);
    ~SlotsSpinItemsWidget() override;
    void init() override;
    void onEnter() override;

    // Called by the game view every tick.
    virtual void tick(double dt);

    // ---- one spin, called by the game view ----
    virtual void startSpin();
    bool isTurning() const { return isSpin; }
    // The player's stop.
    void stopSpin();
    // Puts everything back to rest at once.
    void stopSpinForced();
    // The state manager holds the result. Only the first one of a spin counts.
    virtual void receiveResultMessage();
    // The symbols are those of the state manager again.
    void showSavedResult() { setResultItems(); }
    // The server has refused the spin. needAlert: the player has not been told why.
    virtual void receiveSpinError(bool needAlert);

    // ---- called by the reel steps ----
    void addTimeoutItems(int columnCount);
    void prespinCompleted();
    // The column has hit the end of its way and is about to settle.
    void showLanding(int column);
    virtual void onColumnSpinCompleted();
    virtual bool checkAllCompleted() { return true; }
    virtual void onColumnsAllCompleted();
    virtual void onSpinTimeOut(bool needAlert);
    void showScatterColumnEffect(int column);
    void stopScatterCollumnEffect();
    void hideBufferItem(int column);

    // ---- presentation ----
    // Every winning symbol of the result.
    void showAllWinAnimation();
    void showWinningItemAnimation(int line);
    // The first symbol speaks, where the machine gives it a voice, else the wild in the line.
    void playWinningLineSound(int line);
    // Darkens all but the line's winning symbols, or those of every line.
    void showWinShadow(int line);
    void showAllWinShadow();
    void hideWinShadow();
    virtual void showScatterAnimation();
    virtual void showBonusAnimation();
    virtual void showAnimationForever(int itemId);
    // Plays one of the animations of a symbol wherever it stands.
    void showAnimation(int itemId, int animationId);
    void stopAllAnimations();
    // For the line layer, which draws the symbols that stand out of their cells.
    void offerFront(bool isOffered);
    void drawInFront(Canvas& canvas);

    // Something heavy has hit them.
    void shake();

    // ---- all visible symbols at once ----
    void changeAllItems(bool isFreeSpin);  // hidden ones too
    void placeAllItems(Point offset);
    void showAllItems(bool isShow);
    void fadeAllItems(int opacity);
    void showBonusItems(bool isShow);
    // From the lowest row up and from left to right; calls onLanded for each symbol.
    void dropAllItems(float distance, const std::function<void(SlotsItemSprite&)>& onLanded = {});
    void showBufferItems(bool isShow);
    virtual void resetAllItems();

    // The symbol at a cell, hidden rows included, or nothing.
    Ref<SlotsItemSprite> item(Cell cell) const;
    // Rest position of a cell's middle, in the reel window.
    Point getElementDefaultPostion(int column, int row) const;
    // Of two large symbols the lower one covers the upper one.
    int itemZ(int id, int row) const;

    SlotsBaseGameView& delegate;  // the screen that owns the reels
    SlotsSpinWorkflow spinWorkflow;
    Grid<Ref<SlotsItemSprite>> itemList;  // visible rows, then hidden ones
    Ref<Panel> itemPanel;                 // the window, which cuts off what is outside
    int tableColumnCount = 0;
    int tableRowCount = 0;
    int spinningCount = 0;          // columns that spin
    int scatterCount = 0;           // scatters on the columns that have landed
    bool isStickyFreeSpin = false;  // free spins run in which landed wilds stay

  protected:
    // ---- hooks of machine types ----
    virtual Ref<SlotsItemSprite> createItemSprite(int id) { return create<SlotsItemSprite>(id); }
    virtual Ref<SlotsPreSpinFlowItem> createPreSpinFlowItem();
    virtual Ref<SlotsSpinFlowItem> createSpinFlowItem();
    virtual Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem();
    virtual void loadUI();
    virtual Color shadowColor() const { return {16, 2, 36}; }
    virtual double spinSpeed() const { return 3000; }  // points a second
    // How long a column scrolls on after the result has come.
    virtual double stopDelay(int column) const { return 0.1 + 0.5 * column; }
    void addPreSpinFlow();
    virtual void calculateSpiningCount() { spinningCount = tableColumnCount; }
    virtual void receiveResult();
    virtual void setResultItems();
    virtual void setBufferItems();
    // Whether the symbol may scroll past in this hidden cell.
    virtual bool canPassBy(int id, Cell cell) const;
    void addSpinColumnFlow();
    virtual void checkScatterCount(int column);
    virtual void checkNervousSpin(int column);
    virtual void playScatterAudio(int column);
    virtual bool checkCanWinScatter(int column);
    void checkItemIsWin();
    // What the win shadow leaves bright for a winning cell: its whole symbol.
    virtual Rect areaOf(Cell cell) const;

    const SlotsMachineConfig& config() const { return *config_; }
    bool isStripMode() const;
    // Hands a step its column and queues it behind `sort`.
    void addColumnFlow(const Ref<SlotsColumnFlowItem>& flow, int column, int sort);
    // Lets the column spin longer because a feature is near.
    void delayForNervousSpin(int firstColumn);
    void setItem(Cell cell, int id);
    int landedColumns() const { return landedCount_; }
    // Lifts the winning symbols of these lines out of the dark.
    virtual void darkenAround(const std::vector<int>& lines);
    void darkenAllBut(const std::vector<Cell>& cells);
    // Winners stand out against a darkened rest.
    virtual bool darkensOthers() const { return true; }
    // The same for a while.
    void spotlight(const std::vector<Cell>& cells, double seconds);
    std::vector<Cell> cellsOf(int itemId);
    // Of all winning lines, and what pays without one.
    virtual std::vector<Cell> winningCells() const;
    // Night falls on the reels: the scatters shine, and fireworks go off behind them.
    void showScatterFanfare();
    // Scatters or bonus symbols that have won outgrow all others; call it when their animation has begun.
    void showOff(int itemId, double seconds);
    // Other symbols take the stage: no further winning line is shown.
    void endLineCycle();
    using Visit = std::function<void(SlotsItemSprite& item, Cell cell)>;
    void forVisibleItems(const Visit& visit);
    void forBufferItems(const Visit& visit);
    // Calls f for each winning symbol of a line, from the first reel on.
    void forWinningCells(int line, const std::function<void(Cell)>& f) const;
    const std::vector<Ref<SlotsItemSprite>>& scattersOf(int column) { return checkScatterList_[column]; }

    bool isSpin = false;
    bool userStopped = false;

  private:
    void setBufferItemsWithStrip();
    void stopNervousSpin();
    void celebrate(const std::vector<Cell>& cells);
    // Behind the symbol, for as long as its line is shown.
    void showLight(Cell cell);
    void clearLights();
    void stirNow(double dt);

    std::shared_ptr<const SlotsMachineConfig> config_;
    SheetInUse rushingSymbols_;
    Ref<SlotsWinShadow> winShadow_;
    std::vector<Ref<Node>> winLights_;
    std::map<int, std::vector<Ref<SlotsItemSprite>>> checkScatterList_;  // scatters by landed column
    int landedCount_ = 0;
    bool isPrespinning_ = false;
    bool getWebResult_ = false;
    bool hasGetError_ = false;
    bool needAlert_ = false;
    double restTime_ = 0;  // since a symbol last stirred
    std::size_t stirred_ = 0;
};

}  // namespace slots
