#pragma once

#include <array>
#include <memory>
#include <vector>

#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"
#include "Slots/App/View/Farm/SlotsFarmTableGame.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Bonus game in which the player picks three of nine eggs. An egg hides chips or a golden chicken; the prize
// for chickens rises with their number.
class SlotsFarmEggBonusWidget : public SlotsFarmTableGame {
  public:
    using SlotsFarmTableGame::SlotsFarmTableGame;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;
    void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) override;

  private:
    static constexpr std::size_t EGG_COUNT = 9;
    static constexpr std::size_t PICK_COUNT = 3;

    void fillTopBar();
    void showEnterRoomAnimation();
    void addEggs();
    void addLamps();
    void onSelectItem(std::size_t egg);
    void showChicken(const Node& egg);
    void highlightChickens(int level, bool glows);

    // Shows the content of an egg. Returns the duration of the animation in seconds.
    double showEggAnimation(std::size_t egg, Chips value, bool isPicked);
    void showValue(std::size_t egg, Chips value, bool isPicked);
    void winEffectCompleted();
    void showLeftItems();
    void showLeaveRoomAnimation();

    Ref<Panel> shade_;
    Ref<Node> eggLayer_;
    std::array<Ref<Skeleton>, EGG_COUNT> eggList_;
    std::array<Ref<Skeleton>, 3> lightList_;
    std::unique_ptr<SlotsNumberScrollEffect> totalWinScroll_;

    // Indices into the list of values, by pick. Empty until the server responds.
    std::vector<std::size_t> resultList_;
    std::vector<std::size_t> selectedItems_;
    std::vector<Chips> leftNumList_;          // values that no pick will show
    std::vector<int> unusedCracks_{1, 2, 3};  // picked eggs with chips break differently
    int chickenCount_ = 0;
    Chips totalWin_ = 0;
    bool isShowLeftItems_ = false;
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
