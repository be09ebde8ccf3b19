#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

namespace slots {

class SlotsDragonFlight;
class SlotsGhostReels;

// Reels of a city under current. The dragon of the free spins takes off and flies over them: the red one
// burns the board and hurls its wilds into their cells, the blue one dives down the reel that it freezes.
class SlotsCyberpunkSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;
    void startSpin() override;
    void freeSpinCompleted() override;
    void onSpinTimeOut(bool needAlert) override;

    // Each flies another way, over the cells that it brings wilds to.
    void showRedFlight();
    void showBlueFlight();
    // The blue dragon empties the board before it freezes.
    void burnItemsByBlue();

  protected:
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    void setResultItems() override;
    void freezeColumn(int column) override;
    bool doEggsFall() const override { return false; }
    void showEgg(SlotsAdventureItemSprite& egg, int order) override;

  private:
    Point onScreen(Point place) const;  // of the reel window
    void hurl(SlotsAdventureItemSprite& egg, int order);
    void strike(SlotsAdventureItemSprite& egg, int order);
    void showCurrent(Point from, Point to);
    void showLightning(int column);
    void showGhosts(double delay, Color color);
    void endGhosts();

    Weak<SlotsDragonFlight> flight_;
    Weak<SlotsGhostReels> ghosts_;
    Point lastStrike_;
};

}  // namespace slots
