#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

namespace slots {

class SlotsDragonFlight;

// Reels over which the dragon of the free spins flies: the red one burns the board and hurls its eggs into
// their cells while the reels race on behind a veil, the blue one dives down the reel that it freezes.
class SlotsDragonSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;
    void startSpin() override;

    // Each flies another way, over the cells that it brings wilds to.
    void showRedFlight() override;
    void showBlueFlight() override;

  protected:
    static constexpr double BOARD_FADES = 0.4;  // seconds after it has taken off
    static constexpr double FIRST_THROW = 1.3, NEXT_THROW = 0.5;

    void dropEgg(SlotsAdventureItemSprite& egg) override;
    // Those that the result is about to bring.
    virtual void throwEggs(const std::vector<Cell>& cells);
    // From the dragon to where it lies; "order" counts from 0.
    void hurl(SlotsAdventureItemSprite& egg, int order);
    virtual void strike(SlotsAdventureItemSprite& egg, int order);
    virtual Color fireLight() const { return {255, 190, 150}; }

  private:
    Point onScreen(Point place) const;  // of the reel window
    void strewEmbers(Point from);

    Weak<SlotsDragonFlight> flight_;
    bool areThrown_ = false;  // the eggs of this spin lie in their cells
};

}  // namespace slots
