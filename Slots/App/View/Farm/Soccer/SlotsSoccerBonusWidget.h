#pragma once

#include <array>

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Bonus game with five penalties. The server's prize determines the number of goals; the direction that the
// player chooses affects only the animation. Each goal lights the next row of the board.
class SlotsSoccerBonusWidget : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onEnter() override;

  protected:
    std::string getWidgetJsonName() const override;
    void loadUI() override;
    void receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) override;
    void receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) override;

  private:
    static constexpr std::size_t SHOTS = 5;
    struct Direction;
    static const std::array<Direction, 3> DIRECTIONS;
    struct Row {
        Ref<Sprite> dull, lit;
    };

    Ref<Skeleton> addSkeleton();
    void loadMarks();
    void loadBoard();
    void setButtonsVisible(bool isVisible);
    void placeGoals(std::size_t count);
    void resetButtonEnabled();
    void setShootAnimation(const Direction& direction);
    void onAnimationEnd();
    void setTipLabel(const char* frame);
    void showChoice();
    void showResult(bool isGoal);
    void setGoalBoard();

    Ref<Skeleton> skeletonNode_;   // stadium with goal, keeper and ball
    Ref<Skeleton> skeletonNode2_;  // keeper and ball during a shot
    std::array<Ref<Button>, 3> buttons_;
    Ref<Sprite> tip_;
    std::array<std::array<Ref<Node>, 2>, SHOTS> marks_;  // per shot: missed, goal
    std::array<Row, SHOTS + 1> board_;                   // by number of goals
    Ref<Node> arrow_;

    std::array<bool, SHOTS> isGoal_{};
    std::size_t shot_ = 0;  // index of the next shot
    std::size_t goalNum_ = 0;
};

}  // namespace slots
