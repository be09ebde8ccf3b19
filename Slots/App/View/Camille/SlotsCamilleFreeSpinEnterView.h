#pragma once

#include <optional>

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"
#include "Slots/App/View/Camille/SlotsCamilleColumnTitles.h"

namespace host {
struct GameServiceErrorOrSuccessResponseMessage;
}

namespace slots {

class SlotsCamilleGameView;

// Opens a series of free spins: the player drags a wild onto empty reels that lie just over the real ones,
// may move it as often as he likes, and confirms. A machine's own pictures decide what else stands on the
// page.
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

    // The cell under a point of the page; a wild may not stand on the first reel.
    std::optional<Cell> getPositionToSpinItemNum(Point point) const;
    Point getPositionForSpinItem(Cell cell) const;

    SlotsCamilleGameView& view_;
    SlotsCamilleColumnTitles titles_;
    Ref<Sprite> tableFrameBg_, message_, finger_, rightArrow_, upArrow_;
    Ref<Node> table_;  // as large as the one that it covers
    Ref<Node> messagePanel_;
    Ref<Button> wild_, btnOk_;
    Point featureButtonDefaultPos_, featureButtonLastPos_;  // where the wild begins, and where it rests
    std::optional<Cell> selected_;
    bool isRequestPending_ = false;
};

}  // namespace slots
