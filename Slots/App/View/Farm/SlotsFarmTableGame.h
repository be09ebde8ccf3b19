#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

namespace slots {

class SlotsFarmGameView;

// A game that takes the place of the reels inside the barn: the bars leave, the symbols fall out, and a
// bar of the game's own drops in from above. When the bonus is over, the farm puts back what it needs.
class SlotsFarmTableGame : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onExit() override;

  protected:
    SlotsFarmGameView& farmView() const;
    void clearTable(double barSeconds);
    // The layout waits above the place of its upper edge until dropTopBar().
    void loadTopBar(const std::string& layout, Node& parent, int z, Point top);
    void dropTopBar(double delay, double seconds);

    Ref<Node> topBar;
};

}  // namespace slots
