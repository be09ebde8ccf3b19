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

// The reels: symbols in columns that a window clips, moved by the steps of their own spin queue. Machine
// types derive their grid from it and override hooks; an override calls the base unless it replaces it.
class SlotsSpinItemsWidget : public Node {
  public:
    explicit SlotsSpinItemsWidget(SlotsBaseGameView& gameView);
    ~SlotsSpinItemsWidget() override;
    void init() override;
    void onEnter() override;

    void update(double dt) override { spinWorkflow.update(dt); }

    // ---- one spin ----
    virtual void startSpin();
    bool isSpinning() const { return isSpin; }
    // Called when the player stops the reels.
    void stopSpin();
    // Ends the spin and puts all symbols in their rest positions at once.
    virtual void stopSpinForced();
    // Called when the state manager has stored the result. Only the first result of a spin counts.
    virtual void receiveResultMessage();
    // Shows the state manager's result, and gives all symbols, hidden ones included, their normal look.
    virtual void showSavedResult();
    // Called when the request for the spin has failed. needAlert: the player hasn't been told why.
    virtual void receiveSpinError(bool needAlert);

    // ---- called by the reel steps ----
    void addTimeoutItems(int columnCount);
    void prespinCompleted();
    virtual void onColumnSpinCompleted();
    virtual bool checkAllCompleted() { return true; }
    virtual void onColumnsAllCompleted();
    virtual void onSpinTimeOut(bool needAlert);
    void showScatterColumnEffect(int column);
    void stopScatterColumnEffect();
    void hideBufferItem(int column);

    // ---- wins ----
    // Plays the win effects of a line's symbols and the line's sound.
    void showWinningItemAnimation(int line);
    // Darkens all symbols except the winning ones of the line. -1 removes the shadow.
    virtual void showWinShadow(int line);
    virtual void showScatterAnimation();
    void showBonusAnimation();
    virtual void showAnimationForever(int itemId);
    // Plays one of a symbol's animations in every cell where the symbol stands.
    void showAnimation(int itemId, int animationId);
    void stopAllAnimations();

    // ---- many symbols at once ----
    void changeAllItems(bool isFreeSpin);  // including hidden ones
    void placeAllItems(Point offset);
    void showAllItems(bool isShow);
    void fadeAllItems(int opacity);
    void showBonusItems(bool isShow);
    // Drops the symbols from the lowest row up and from left to right. Calls onLanded for each symbol.
    void dropAllItems(float distance, const std::function<void(SlotsItemSprite&)>& onLanded = {});
    void showBufferItems(bool isShow);
    virtual void resetAllItems();

    // ---- symbols and their cells ----
    // Returns the symbol at a cell, which may be in a hidden row, or null.
    Ref<SlotsItemSprite> item(Cell cell) const;
    using Visit = std::function<void(SlotsItemSprite& item, Cell cell)>;
    void forVisibleItems(const Visit& visit);
    std::vector<Cell> cellsOf(int itemId);
    // Returns the cells of the winning runs on these lines, from the first reel on.
    std::vector<Cell> cellsOnLines(const std::vector<int>& lines) const;
    // Returns the rest position of a cell's middle, in the reel window.
    Point getElementDefaultPosition(int column, int row) const;
    // Returns the symbol's z-order in a row. Of two equal large symbols, the lower one covers the upper one.
    int itemZ(int id, int row) const;

    const SlotsMachineConfig& config() const { return *config_; }

    SlotsBaseGameView& delegate;  // the screen that owns the reels
    SlotsSpinWorkflow spinWorkflow;
    Grid<Ref<SlotsItemSprite>> itemList;  // visible rows, then hidden ones
    Ref<Panel> itemPanel;                 // the window, which clips the symbols
    int tableColumnCount = 0;
    int tableRowCount = 0;
    int spinningCount = 0;          // columns that spin
    int scatterCount = 0;           // scatters on the columns that have landed
    bool isStickyFreeSpin = false;  // during free spins in which landed wilds stay

  protected:
    // ---- for machine types ----
    virtual Ref<SlotsItemSprite> createItemSprite(int id) { return create<SlotsItemSprite>(id); }
    virtual Ref<SlotsPreSpinFlowItem> createPreSpinFlowItem();
    virtual Ref<SlotsSpinFlowItem> createSpinFlowItem();
    virtual Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem();
    virtual void loadUI();
    virtual double spinSpeed() const { return 3000; }  // points per second
    // Returns how many seconds a column scrolls on after the result has arrived.
    virtual double stopDelay(int column) const { return 0.1 + 0.5 * column; }
    void addPreSpinFlow();
    virtual void calculateSpinningCount() { spinningCount = tableColumnCount; }
    virtual void receiveResult();
    virtual void setResultItems();
    virtual void setBufferItems();
    virtual void setBufferItem(Cell cell, int id) { setItem(cell, id); }
    // Whether the symbol may appear in this hidden cell while the column scrolls.
    virtual bool canScrollPast(int id, Cell cell) const;
    void addSpinColumnFlow();
    virtual void checkScatterCount(int column);
    virtual void checkNervousSpin(int column);
    virtual void playScatterAudio(int column);
    virtual bool checkCanWinScatter(int column);
    // Plays the sound of a winning line. By default, only lines with a wild have one.
    virtual void playLineSound(const std::vector<Cell>& line);
    // Animates all visible symbols of this kind and plays the sound. No further winning lines are shown.
    void celebrateItems(int itemId, const char* sound);

    bool isStripMode() const;
    // Assigns the step to a column and queues it with the key `sort` plus the column's number.
    void addItemToColumnFlow(const Ref<SlotsColumnFlowItem>& flow, int column, int sort);
    // Lets the columns from firstColumn on spin longer, because they may complete free spins or another
    // feature.
    void delayForNervousSpin(int firstColumn);
    void setItem(Cell cell, int id);
    // Sets a symbol whose z-order doesn't depend on its row.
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
    // Marks the symbols on winning lines.
    void checkItemIsWin();
    void resetItemState();
    void stopNervousSpin();

    std::shared_ptr<const SlotsMachineConfig> config_;
    Ref<SlotsWinShadow> winShadow_;
    std::map<int, std::vector<Ref<SlotsItemSprite>>> checkScatterList_;  // scatters by landed column
    int landedCount_ = 0;
    bool isPrespinning_ = false;
    bool hasResult_ = false;
    bool wasRefused_ = false;
    bool needAlert_ = false;
};

}  // namespace slots
