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
    virtual void tick(double dt) { spinWorkflow.update(dt); }

    // ---- one spin, called by the game view ----
    virtual void startSpin();
    bool isSpinning() const { return isSpin; }
    // The player's stop.
    void stopSpin();
    // Puts everything back to rest at once.
    virtual void stopSpinForced();
    // The state manager holds the result. Only the first one of a spin counts.
    virtual void receiveResultMessage();
    // The symbols are those of the state manager again, and nothing of the free spins rolls by once more.
    virtual void showSavedResult();
    // The server has refused the spin. needAlert: the player has not been told why.
    virtual void receiveSpinError(bool needAlert);

    // ---- called by the reel steps ----
    void addTimeoutItems(int columnCount);
    void prespinCompleted();
    virtual void onColumnSpinCompleted();
    virtual bool checkAllCompleted() { return true; }
    virtual void onColumnsAllCompleted();
    virtual void onSpinTimeOut(bool needAlert);
    void showScatterColumnEffect(int column);
    void stopScatterCollumnEffect();
    void hideBufferItem(int column);

    // ---- wins ----
    // The win effects of a line's symbols, and its voice.
    void showWinningItemAnimation(int line);
    // Darkens all but the winning symbols of the line; -1: all is bright again.
    virtual void showWinShadow(int line);
    virtual void showScatterAnimation();
    void showBonusAnimation();
    virtual void showAnimationForever(int itemId);
    // Plays one of the animations of a symbol wherever it stands.
    void showAnimation(int itemId, int animationId);
    void stopAllAnimations();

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

    // ---- symbols and their cells ----
    // The symbol at a cell, hidden rows included, or nothing.
    Ref<SlotsItemSprite> item(Cell cell) const;
    using Visit = std::function<void(SlotsItemSprite& item, Cell cell)>;
    void forVisibleItems(const Visit& visit);
    std::vector<Cell> cellsOf(int itemId);
    // The winning runs of lines, from the first reel on.
    std::vector<Cell> cellsOnLines(const std::vector<int>& lines) const;
    // Rest position of a cell's middle, in the reel window.
    Point getElementDefaultPostion(int column, int row) const;
    // Of two large symbols the lower one covers the upper one.
    int itemZ(int id, int row) const;

    const SlotsMachineConfig& config() const { return *config_; }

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
    virtual double spinSpeed() const { return 3000; }  // points a second
    // How long a column scrolls on after the result has come.
    virtual double stopDelay(int column) const { return 0.1 + 0.5 * column; }
    void addPreSpinFlow();
    virtual void calculateSpiningCount() { spinningCount = tableColumnCount; }
    virtual void receiveResult();
    virtual void setResultItems();
    virtual void setBufferItems();
    virtual void setBufferItem(Cell cell, int id) { setItem(cell, id); }
    // Whether what has scrolled in stays when no result comes. Where figures cover several cells, parts of
    // them would stand there.
    virtual bool keepsScrolledItems() const;
    // Whether the symbol may scroll past in this hidden cell.
    virtual bool canScrollPast(int id, Cell cell) const;
    void addSpinColumnFlow();
    virtual void checkScatterCount(int column);
    virtual void checkNervousSpin(int column);
    virtual void playScatterAudio(int column);
    virtual bool checkCanWinScatter(int column);
    // What is heard of a winning line: the wild in it.
    virtual void playLineSound(const std::vector<Cell>& line);
    // These symbols take the stage: no further winning line is shown.
    void celebrateItems(int itemId, const char* sound);

    bool isStripMode() const;
    // Hands a step its column and queues it behind `sort`.
    void addItemToColumnFlow(const Ref<SlotsColumnFlowItem>& flow, int column, int sort);
    // Lets the column spin longer because a feature is near.
    void delayForNervousSpin(int firstColumn);
    void setItem(Cell cell, int id);
    // A symbol whose row says nothing of how high it lies.
    void setItemWithoutRowOrder(Cell cell, int id);
    int landedColumns() const { return landedCount_; }
    void forBufferItems(const Visit& visit);
    const std::vector<Ref<SlotsItemSprite>>& scattersOf(int column) { return checkScatterList_[column]; }

    bool isSpin = false;
    bool userStopped = false;

  private:
    void setBufferItemsWithStrip();
    void initWinShadow();
    void clearWinShadow();
    // Whether symbols stand on a winning line.
    void checkItemIsWin();
    void resetItemState();
    void stopNervousSpin();

    std::shared_ptr<const SlotsMachineConfig> config_;
    Ref<SlotsWinShadow> winShadow_;
    std::map<int, std::vector<Ref<SlotsItemSprite>>> checkScatterList_;  // scatters by landed column
    int landedCount_ = 0;
    bool isPrespinning_ = false;
    bool getWebResult_ = false;
    bool hasGetError_ = false;
    bool needAlert_ = false;
};

}  // namespace slots
