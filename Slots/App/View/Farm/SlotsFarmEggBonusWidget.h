#pragma once

#include <array>
#include <memory>
#include <vector>

#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"
#include "Slots/App/View/Farm/SlotsFarmTableGame.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Nine eggs, three to pick. An egg hides chips or a golden chicken; the more chickens, the
// more they are worth.
class SlotsFarmEggBonusWidget : public SlotsFarmTableGame {
  public:
    using SlotsFarmTableGame::SlotsFarmTableGame;
    void tick(double dt) override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& answer) override;
    void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& answer) override;

  private:
    static constexpr std::size_t EGGS = 9;
    static constexpr std::size_t PICKS = 3;

    void fillTopBar();
    void showEnterRoomAnimation();
    void layEggs();
    void lightLamps();
    void onSelectItem(std::size_t egg);
    void findChicken(const Node& egg);
    void lightChickens(int level, bool glows);

    // How long the egg takes to show what it hides.
    double showEggAnimation(std::size_t egg, Chips value, bool isPicked);
    void showValue(std::size_t egg, Chips value, bool isPicked);
    void winEffectCompleted();
    void showLeftItems();
    void showLeaveRoomAnimation();

    Ref<Panel> shade_;
    Ref<Node> eggLayer_;
    std::array<Ref<Skeleton>, EGGS> eggList_;
    std::array<Ref<Skeleton>, 3> lightList_;
    std::unique_ptr<SlotsNumberScrollEffect> totalWinScroll_;

    std::vector<std::size_t> resultList_;  // places in the list of values, by pick; empty until known
    std::vector<std::size_t> selectedItems_;
    std::vector<Chips> leftNumList_;        // values that no pick will show
    std::vector<int> cracksLeft_{1, 2, 3};  // picked eggs never break the same way
    int chickens_ = 0;
    Chips totalWin_ = 0;
    bool isShowLeftItems_ = false;
    SheetInUse sheet_;
};

}  // namespace slots
