/*
 * Plays a penalty shoot-out whose outcome is settled before the first shot. Entering the page
 * requests the prize, whose place in the multiplier table gives the number of goals, and these are
 * spread over the shots. Each tap plays the prepared outcome, and the end of that animation
 * updates the board and either offers the next shot or asks to leave. The buttons are visible only
 * while a choice is open.
 */
#include "Slots/App/View/Farm/Soccer/SlotsSoccerBonusWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {

struct SlotsSoccerBonusWidget::Direction {
    const char* button;
    const char* goal;  // animation
    const char* miss;  // animation
};

const std::array<SlotsSoccerBonusWidget::Direction, 3> SlotsSoccerBonusWidget::DIRECTIONS{
    {{"btn_front", "animation7", "animation6"},
     {"btn_left", "animation4", "animation3"},
     {"btn_right", "animation5", "animation2"}}};

namespace {

const bool registered = BonusGamePages::all().add<SlotsSoccerBonusWidget>("SlotsSoccerBonusWidget");

// The index is the number of goals, so a multiplier of 10 stands for three goals. loadBoard reads
// one entry for each row, so the table must be as long as the board.
constexpr std::array<Chips, 6> MULTIPLIERS{1, 2, 5, 10, 20, 50};  // by number of goals
constexpr float ROW_HEIGHT = 26;

void pulseOnce(Node& mark) {
    mark.setVisible(true);
    mark.run(act::sequence({act::scaleTo(0.5, 1.15F), act::scaleTo(0.5, 1)}));
}

}  // namespace

// ---- the page --------------------------------------------------------------------------------------------

std::string SlotsSoccerBonusWidget::getWidgetJsonName() const {
    return machineLayout("Slots_BonusWidget");
}

void SlotsSoccerBonusWidget::loadUI() {
    SlotsBaseBonusWidget::loadUI();
    music = "SlotsAudio_bonus_bgm";
    skeletonNode_ = addSkeleton();
    skeletonNode_->play("animation8", true);
    skeletonNode2_ = addSkeleton();
    skeletonNode2_->setVisible(false);
    // The end of this skeleton's animation moves the game on to the next shot or to the end.
    skeletonNode2_->onEnd([this](int, const std::string&) { onAnimationEnd(); });
    for (std::size_t i = 0; i < DIRECTIONS.size(); ++i) {
        buttons_[i] = need<Button>(*mainWidget, DIRECTIONS[i].button);
        buttons_[i]->onTap([this, i] { setShootAnimation(DIRECTIONS[i]); });
    }
    // The buttons stay hidden until the server's reply has placed the goals; an earlier tap would
    // play a shot whose outcome is not yet set.
    setButtonsVisible(false);
    tip_ = need<Sprite>(*mainWidget, "img_label");
    tip_->setVisible(false);
    loadMarks();
    loadBoard();
}

Ref<Skeleton> SlotsSoccerBonusWidget::addSkeleton() {
    const auto panel = need(*mainWidget, "aniNode");
    const auto skeleton = panel->add(create<Skeleton>(machineResource("Spine/bonusgame")));
    skeleton->setPosition(panel->size().center());
    return skeleton;
}

void SlotsSoccerBonusWidget::loadMarks() {
    for (std::size_t shot = 0; shot < marks_.size(); ++shot) {
        for (std::size_t kind = 0; kind < marks_[shot].size(); ++kind) {
            marks_[shot][kind] =
                need(*mainWidget, "slot_" + std::to_string(shot) + "_" + std::to_string(kind));
            marks_[shot][kind]->setVisible(false);
        }
    }
}

void SlotsSoccerBonusWidget::loadBoard() {
    const auto board = need(*mainWidget, "img_board");
    arrow_ = need(*board, "img_arrow");
    // Centres the rows on the board's height. Six rows span 130, so on a board 200 high the first
    // row lies at 165 and the last at 35.
    const float top = (board->size().height + ROW_HEIGHT * static_cast<float>(board_.size() - 1)) / 2;
    const auto addRow = [&](std::size_t row, const char* ending) {
        const auto picture =
            board->add(create<Sprite>("x" + std::to_string(MULTIPLIERS[row]) + ending + ".png"));
        picture->setAnchor(0, 0.5F);
        picture->setPosition(arrow_->position().x + arrow_->size().width / 2,
                             top - ROW_HEIGHT * static_cast<float>(row));
        return picture;
    };
    // Both pictures of a row share one position, and setGoalBoard shows one of them. Row 2 uses
    // x5.png and x5_on.png.
    for (std::size_t row = 0; row < board_.size(); ++row) board_[row] = {addRow(row, ""), addRow(row, "_on")};
    // Lights row 0, as no goal has been scored yet. It needs the arrow and all the rows, so it
    // comes last.
    setGoalBoard();
}

void SlotsSoccerBonusWidget::onEnter() {
    SlotsBaseBonusWidget::onEnter();
    sendSelectBonusMessage();
}

// ---- result ----------------------------------------------------------------------------------------------

void SlotsSoccerBonusWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    // An index of 0 means no prize. It becomes a very large number here, and so is refused below.
    const auto index = static_cast<std::size_t>(response.scoreWinIndex - 1);
    // With scoreWinIndex 3 and a list of 1, 5 and 20, the value is 20. It stands at index 4 of the
    // table, which means four goals.
    const auto found = index < response.scoreList.size()
                           ? std::ranges::find(MULTIPLIERS, response.scoreList[index])
                           : MULTIPLIERS.end();
    // Reached for a bad index as well as for a multiplier that no number of goals can represent.
    if (found == MULTIPLIERS.end()) {
        ExitWithServiceError();
        return;
    }
    placeGoals(static_cast<std::size_t>(found - MULTIPLIERS.begin()));
    resetButtonEnabled();
}

// Distributes the goals over the shots at random, each combination with the same probability.
void SlotsSoccerBonusWidget::placeGoals(std::size_t count) {
    for (std::size_t shot = 0; shot < SHOTS; ++shot) {
        const int shotsLeft = static_cast<int>(SHOTS - shot);
        // The chance is the number of goals left over the number of shots left: 2 in 5 at first
        // for two goals, then 1 in 4 after a hit. It becomes certain when both numbers are equal
        // and impossible at zero goals, so exactly count goals are placed.
        isGoal_[shot] = Engine::get().random().whole(1, shotsLeft) <= static_cast<int>(count);
        if (isGoal_[shot]) --count;
    }
}

void SlotsSoccerBonusWidget::receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) {
    SlotsBaseBonusWidget::receiveLeaveBonusGameMessage(response);
    // The pause outlasts the one-second pulse of the last mark.
    after(1.5, [this] { closeWidget(); });
}

// ---- a shot ----------------------------------------------------------------------------------------------

void SlotsSoccerBonusWidget::setButtonsVisible(bool isVisible) {
    for (const auto& button : buttons_) button->setVisible(isVisible);
}

void SlotsSoccerBonusWidget::resetButtonEnabled() {
    setButtonsVisible(true);
    showChoice();
}

void SlotsSoccerBonusWidget::setShootAnimation(const Direction& direction) {
    // The buttons are shown and hidden together, so the first one stands for all three.
    if (!buttons_.front()->visible()) return;  // ignores a second touch during the shot
    const bool isGoal = isGoal_[shot_];
    setButtonsVisible(false);
    tip_->setVisible(false);
    skeletonNode_->play("animation");
    // Returns the stadium to the loop that loadUI started once the shot's own animation is over.
    skeletonNode_->queue(0, "animation8", true);
    skeletonNode2_->setVisible(true);
    skeletonNode2_->play(isGoal ? direction.goal : direction.miss);
    playSound(isGoal ? "SlotsAudio_bonus_goal" : "SlotsAudio_bonus_nogoal");
}

void SlotsSoccerBonusWidget::onAnimationEnd() {
    skeletonNode2_->setVisible(false);
    // shot_ still refers to the finished shot here. The outcome and the mark must be read before
    // the increment below.
    const bool isGoal = isGoal_[shot_];
    if (isGoal) {
        ++goalNum_;
        setGoalBoard();
    }
    showResult(isGoal);
    pulseOnce(*marks_[shot_][isGoal ? 1 : 0]);
    if (++shot_ < SHOTS) {
        // Leaves the result readable for a second, because showChoice reuses the same tip sprite.
        after(1, [this] { resetButtonEnabled(); });
    } else {
        sendLeaveGameMessage();
    }
}

// ---- results ---------------------------------------------------------------------------------------------

void SlotsSoccerBonusWidget::setTipLabel(const char* frame) {
    // showChoice starts an endless pulse, which would otherwise go on changing the scale during
    // the next animation.
    tip_->stopActions();
    tip_->setPicture(frame);
    tip_->setVisible(true);
}

void SlotsSoccerBonusWidget::showChoice() {
    setTipLabel("wenzi1.png");
    tip_->setScale(1);
    tip_->run(act::forever(act::sequence({act::scaleTo(1, 1.1F), act::scaleTo(1, 1)})));
}

void SlotsSoccerBonusWidget::showResult(bool isGoal) {
    setTipLabel(isGoal ? "goal.png" : "nogoal.png");
    tip_->setScale(0);
    tip_->run(act::sequence({act::scaleTo(0.3, 1.2F), act::scaleTo(0.2, 1)}));
}

void SlotsSoccerBonusWidget::setGoalBoard() {
    for (std::size_t row = 0; row < board_.size(); ++row) {
        board_[row].lit->setVisible(row == goalNum_);
        board_[row].dull->setVisible(row != goalNum_);
    }
    // goalNum_ never exceeds the number of shots, and the board has one row more than that, so the
    // index stays in range.
    arrow_->setY(board_[goalNum_].lit->position().y + 2);
}

}  // namespace slots
