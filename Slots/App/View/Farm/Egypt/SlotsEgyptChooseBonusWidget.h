#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseChooseBonusWidget.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

class SlotsEgyptGameView;

// A wall with two doors drops onto the reels. Either door leads to the game that the server has chosen: it
// lifts, and the screen moves into the dark behind it.
class SlotsEgyptChooseBonusWidget : public SlotsBaseChooseBonusWidget {
  public:
    using SlotsBaseChooseBonusWidget::SlotsBaseChooseBonusWidget;
    void onExit() override;
    void tick(double dt) override;

  protected:
    void loadUI() override;
    void enterGameCompleted(const SlotsMiniBonusEnterSuccessedMessage& answer) override;

  private:
    SlotsEgyptGameView& egyptView() const;
    void addDoor(const char* name, Point place);
    void showSand(Point place, float scale);
    void onBtnClick(Node& door);
    void playLeaveAnimation(Node& door);
    void openDoor(Node& door);

    Ref<Sprite> imgBg_;
    Ref<Skeleton> itemsDropNode_;  // dust where something heavy moves
    bool hasLanded_ = false;
    bool isDoorChosen_ = false;  // a door was tapped
    bool hasZoomed_ = false;     // nothing but darkness is on the screen
    bool isGameKnown_ = false;
};

}  // namespace slots
