#pragma once

#include <vector>

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The common bonus game, for machines without one of their own: the player has one shot at six targets.
class SlotsBonusWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onExit() override;

  protected:
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;
    // Called when the targets have appeared.
    virtual void onAppeared() {}

    Ref<Skeleton> skeletonNode;

  private:
    enum class State { Appear, Wait, WaitForResponse, ShowWinner, Completed };
    static constexpr std::size_t TARGETS = 6;

    void onTarget(int target);
    void onAnimationEnd(const std::string& animation);
    void onAnimationEvent(const std::string& event);
    void showSelected();
    void showAllPrizes();
    Ref<BitmapLabel> addPrize(const char* font, Chips prize, Point place);
    // Returns the screen position of the target's prize.
    Point prizePosition(std::size_t target) const;

    State state_ = State::Appear;
    bool acceptsShot_ = false;  // the touch began while the game waited for a shot
    std::size_t selectedIndex_ = 0;
    Chips winScore_ = 0;
    std::vector<Chips> result_;  // the prizes of the other targets
    Ref<BitmapLabel> selectedPrize_;
    bool isShowingSelected_ = false;
};

}  // namespace slots
