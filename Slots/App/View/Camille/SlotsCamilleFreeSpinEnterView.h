#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"
#include "Slots/App/View/Camille/SlotsCamilleColumnTitles.h"

namespace host {
struct GameServiceErrorOrSuccessResponseMessage;
}

namespace slots {

class SlotsCamilleGameView;

// Start page of a free-spin series: the player drags a wild onto empty reels that cover the real ones, may
// move it again, and confirms.
class SlotsCamilleFreeSpinEnterView : public SlotsBaseFreeSpinStartWidget {
  public:
    explicit SlotsCamilleFreeSpinEnterView(SlotsBaseGameView& gameView);
    void onEnter() override;
    void onExit() override;

  protected:
    std::string getWidgetJsonName() const override { return {}; }
    void loadUI() override;

  private:
    void loadScenery();
    void loadTable();
    void loadMessagePanel();
    void loadHints();
    void playWildJump();
    void fadeOutMask();
    void showDragHint();

    void onClickFeatureSprite(const Touch& touch);
    void dragWild(Point at);
    void highlightColumn(int column);
    void dropWild(Point at);
    void placeWild(Cell cell);
    void returnWild();
    void moveWildHome();

    void featureSelectComplete();
    void onErrorOrSuccessResponseMessage(const host::GameServiceErrorOrSuccessResponseMessage& result);

    // Returns the cell at a point of the page, or nothing beside the reels. Cells of the first reel are
    // returned, too, although no wild may be placed there.
    std::optional<Cell> getPositionToSpinItemNum(Point point) const;
    Point getPositionForSpinItem(Cell cell) const;

    SlotsCamilleGameView& view_;
    SlotsCamilleColumnTitles titles_;
    Ref<Sprite> tableFrameBg_, message_, finger_, rightArrow_, upArrow_;
    Ref<Node> table_;  // empty reels that cover the real ones
    Ref<Node> messagePanel_;
    Ref<Button> wild_, btnOk_;
    Point featureButtonDefaultPos_, featureButtonLastPos_;  // first and current resting position of the wild
    std::optional<Cell> selected_;
    bool isRequestPending_ = false;
};

}  // namespace slots
