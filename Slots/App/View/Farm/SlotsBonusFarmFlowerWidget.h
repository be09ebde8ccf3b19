#pragma once

#include <deque>

#include "Slots/App/View/Farm/SlotsFarmTableGame.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// A garden with nine sprouts and five cans of water. A watered sprout bears a crop, withers, or gives a
// seed: then the next, richer garden slides in.
class SlotsBonusFarmFlowerWidget : public SlotsFarmTableGame {
  public:
    using SlotsFarmTableGame::SlotsFarmTableGame;
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& answer) override;

  private:
    void enlargeTable();
    Ref<Panel> addGarden(Ref<Node>& garden) const;
    void initBonusTableLayer();
    Ref<Node> initItems();
    void addFlower(Node& page, std::size_t place);

    void onSelectItem(const Ref<Skeleton>& flower);
    void showNormalSelectAnimation(const Ref<Skeleton>& flower, bool bears);
    void showKeyItem(const Node& flower);
    void showItemSelect(const Node& flower, int value);
    void winEffectCompleted();

    void changePage();
    void slideOut(double delay);
    void checkPageWinValue();
    void showCans();
    void endPlay();

    Ref<Node> garden_;   // lies in the table; its own coordinates are those of a 1136 x 640 screen
    Ref<Node> field_;    // behind it
    Ref<Panel> window_;  // shows the page inside the table's frame
    Ref<Node> page_;
    int pageNum_ = 0;
    std::deque<int> resultList_;  // what the waterings to come will give
    int wateringsLeft_ = 0;       // left on this page
    int shownCans_ = 0;           // shown
    int pendingResults_ = 0;      // waterings whose result is still being shown
    Chips showWinValue_ = 0;
    bool canPlay_ = false;
    ScopedSpriteSheet sheet_;
    SoundHandle loopedMusic_;
};

}  // namespace slots
