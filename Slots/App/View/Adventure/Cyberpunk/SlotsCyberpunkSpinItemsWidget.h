#pragma once

#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"

namespace slots {

// Reels of a city under current: it leaps from one of the red dragon's cores to the next, and lightning
// strikes each reel that the blue one freezes.
class SlotsCyberpunkSpinItemsWidget : public SlotsDragonSpinItemsWidget {
  public:
    using SlotsDragonSpinItemsWidget::SlotsDragonSpinItemsWidget;

    void showBlueFlight() override;
    // The blue dragon empties the board before it freezes.
    void burnItemsByBlue();

  protected:
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    void freezeColumn(int column) override;
    bool doEggsFall() const override { return false; }
    void throwEggs(const std::vector<Cell>&) override {}  // each when it is shown
    void showEgg(SlotsAdventureItemSprite& egg, int order) override;
    void strike(SlotsAdventureItemSprite& egg, int order) override;
    double throwsLast() const override { return 1.4; }
    Color fireLight() const override { return {165, 150, 200}; }

  private:
    void showCurrent(Point from, Point to);
    void showLightning(int column);

    Point lastStrike_;
};

}  // namespace slots
