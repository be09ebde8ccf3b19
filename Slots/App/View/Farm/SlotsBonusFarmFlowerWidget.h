#pragma once

#include <deque>

#include "Slots/App/View/Farm/SlotsFarmTableGame.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Bonus game in up to three gardens with nine sprouts each. In each, the player has five cans of water. A
// watered sprout pays chips, withers, or gives a seed, which leads to the next, richer garden.
class SlotsBonusFarmFlowerWidget : public SlotsFarmTableGame {
  public:
    using SlotsFarmTableGame::SlotsFarmTableGame;
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;

  private:
    void enlargeTable();
    Ref<Panel> addGarden(Ref<Node>& garden) const;
    void initBonusTableLayer();
    Ref<Node> initItems();
    void addFlower(Node& page, std::size_t index);

    void onSelectItem(const Ref<Skeleton>& flower);
    void showNormalSelectAnimation(const Ref<Skeleton>& flower, bool hasCrop);
    void showKeyItem(const Node& flower);
    void showItemSelect(const Node& flower, int value);
    void winEffectCompleted();

    void changePage();
    void slideOut(double delay);
    void checkPageWinValue();
    void showCans();
    void endPlay();

    Ref<Node> garden_;   // child of the reels' layer, in coordinates of a 1136 x 640 screen
    Ref<Node> field_;    // landscape behind the gardens
    Ref<Panel> window_;  // clips the gardens to the reels' frame
    Ref<Node> page_;
    int pageNum_ = 0;
    std::deque<int> resultList_;  // results of the next waterings
    int wateringsLeft_ = 0;       // in the current garden
    int shownCans_ = 0;           // displayed number of cans
    int pendingResults_ = 0;      // waterings whose result is still being shown
    Chips showWinValue_ = 0;
    bool canPlay_ = false;
    ScopedSpriteSheet sheet_;
    SoundHandle loopedMusic_;
};

}  // namespace slots
