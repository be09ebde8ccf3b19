#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusWidget.h"

namespace slots {

class SlotsFarmGameView;

// Base class of the bonus games that replace the reels inside the barn: the bars slide out, the symbols fall
// out, and the game's own top bar drops in. The machine screen restores its parts after the bonus.
class SlotsFarmTableGame : public SlotsBaseBonusWidget {
  public:
    using SlotsBaseBonusWidget::SlotsBaseBonusWidget;
    void onExit() override;

  protected:
    SlotsFarmGameView& farmView() const;
    void clearTable(double barSeconds);
    // Loads the game's top bar above `top`. dropTopBar moves it down until its upper edge is there.
    void loadTopBar(const std::string& layout, Node& parent, int z, Point top);
    void dropTopBar(double delay, double seconds);

    Ref<Node> topBar;
};

}  // namespace slots
