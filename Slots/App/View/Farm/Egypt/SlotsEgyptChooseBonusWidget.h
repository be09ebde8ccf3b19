#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

class SlotsEgyptGameView;

// Choice between two doors in a wall that drops onto the reels. Both doors lead to the game that the server
// has chosen: the door lifts, and the screen zooms into the darkness behind it.
class SlotsEgyptChooseBonusWidget : public SlotsBaseChooseBonusWidget {
  public:
    using SlotsBaseChooseBonusWidget::SlotsBaseChooseBonusWidget;
    void onExit() override;

  protected:
    void loadUI() override;
    void enterGameCompleted(const SlotsMiniBonusEnterSucceededMessage& response) override;

  private:
    SlotsEgyptGameView& egyptView() const;
    void addDoor(const char* name, Point place);
    void showSand(Point place, float scale);
    void onBtnClick(Node& door);
    void playLeaveAnimation(Node& door);
    void openDoor(Node& door);
    void closeWhenDone();

    Ref<Sprite> imgBg_;
    Ref<Skeleton> itemsDropNode_;  // dust below heavy moving parts
    bool hasLanded_ = false;
    bool isDoorChosen_ = false;
    bool hasZoomed_ = false;  // whether the zoom has ended
    bool isGameKnown_ = false;
};

}  // namespace slots
