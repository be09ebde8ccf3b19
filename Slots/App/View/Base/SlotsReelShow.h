#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

class SlotsItemSprite;
class SlotsMachineConfig;
class SlotsSpinItemsWidget;
class SlotsWinShadow;

// Lights the reels while they stand: winners shine, the rest lies in the dark, and when nothing happens a
// symbol stirs. It is told cells; which of them have won, the reels know:
//
//     reels.show->darkenAllBut(reels.winningCells());
class SlotsReelShow {
  public:
    explicit SlotsReelShow(SlotsSpinItemsWidget& reels);

    // Called every tick.
    void tick(double dt);
    // A column has hit the end of its way and is about to settle.
    void land(int column);
    // Something heavy has hit the reels.
    void shake();

    // Winners come out from left to right, each in its own light.
    void celebrate(const std::vector<Cell>& winners);
    void darkenAllBut(const std::vector<Cell>& cells);
    // The same for a while.
    void spotlight(const std::vector<Cell>& cells, double seconds);
    // Scatters or bonus symbols that have won outgrow all others; call it when their animation has begun.
    void showOff(int itemId, double seconds);
    // Night falls on the reels: the scatters shine, and fireworks go off behind them. Only where the machine
    // has some.
    void playFanfare();
    // All is bright again, and every symbol back in its place.
    void end();

  private:
    void showLight(Cell cell);
    void raiseDust(Cell cell);

    SlotsSpinItemsWidget& reels_;
    const SlotsMachineConfig& config_;
    const Ref<SlotsWinShadow> shadow_;
    std::vector<Ref<Node>> lights_;
    double restTime_ = 0;  // since a symbol last stirred
    std::size_t stirred_ = 0;
};

}  // namespace slots
