#pragma once

#include <string>

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// Machine screen of the machines with symbols two cells tall. A winning run of them plays one large
// animation instead of the usual win effect.
class SlotsTallSymbolGameView : public SlotsBaseGameView {
  public:
    void receiveResult() override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addChipsUppingFlow() override;
    void addWinFireFlow() override;
    void stopItemWinEffect() override;

    // Plays a script of the machine over an area of the reels that begins at its upper left cell. The
    // script's animation number `columns` is made for that width.
    void playOverCells(const std::string& script, Cell upperLeft, int columns, int rows);
    // Returns the area of these cells, down and to the right from the upper left one.
    Rect cellArea(Cell upperLeft, int columns, int rows) const;

    Ref<Panel> effectPanel;  // animations over the reels

  private:
    void playItemsAnimation();
};

}  // namespace slots
