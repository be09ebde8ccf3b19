#pragma once

#include <string>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// The screen of machines with symbols two cells tall. A winning run of them comes alive in one large
// animation, in place of the usual counting, and the win flies out of it.
class SlotsTallSymbolGameView : public SlotsBaseGameView {
  public:
    void onExit() override;
    void receiveResult() override;
    void spinCompleted(bool isTimeout = false) override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addChipsUppingFlow() override;
    void addWinFireFlow() override;
    void stopItemWinEffect() override;

    // Plays a script of the room over cells of the reels, given by their upper left one. Its animation number
    // `columns` is made for that width.
    void playOverCells(const std::string& script, Cell upperLeft, int columns, int rows);
    // From the upper left cell down and to the right.
    Rect cellArea(Cell upperLeft, int columns, int rows) const;

    Ref<Panel> effectPanel;  // animations over the reels, gone when the next spin begins

  private:
    void playItemsAnimation();

    bool hasRunAnimation_ = false;
};

}  // namespace slots
