#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"
#include "Slots/App/View/Adventure/SlotsDragonFlight.h"

namespace slots {

// Reels over which the dragon of the free spins flies: the red one burns the board and hurls its eggs into
// their cells while the reels race on behind a veil, the blue one dives down the reel that it freezes.
class SlotsDragonSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;
    void startSpin() override;

    // It has four ways to fly, one for each spin in turn.
    void showRedFlight() override;
    void showBlueFlight() override;

  protected:
    static constexpr double BOARD_FADES = 0.3;  // seconds after it has taken off
    // Seconds after it has taken off; "order" counts from 0.
    double throwTime(int order) const;
    virtual double throwsLast() const { return 0.95; }

    void dropEgg(SlotsAdventureItemSprite& egg) override;
    // Those that the result is about to bring.
    virtual void throwEggs(const std::vector<Cell>& cells);
    // From the dragon to where it lies.
    void hurl(SlotsAdventureItemSprite& egg, int order);
    virtual void strike(SlotsAdventureItemSprite& egg, int order);
    virtual Color fireLight() const { return {225, 165, 135}; }

  private:
    Point nest() const;
    // Along these places in the reel window, and home.
    Ref<SlotsDragonFlight> takeOff(const std::string& look, std::vector<SlotsDragonFlight::Stop> way,
                                   double lasts);
    void strewEmbers(Point from);

    Weak<SlotsDragonFlight> flight_;
    bool areThrown_ = false;  // the eggs of this spin lie in their cells
};

}  // namespace slots
