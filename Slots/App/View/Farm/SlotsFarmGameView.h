#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

class SlotsFarmSpinItemsWidget;
class SlotsFarmUserJackpotSprite;

// Machine screen of the farm: the reels are in a barn that rises from the ground, and animals fall into it.
// Beside it grows the player's crop, a prize that gets riper with each paid spin
// (SlotsFarmUserJackpotSprite).
class SlotsFarmGameView : public SlotsEasyBonusGameView {
  public:
    SlotsFarmGameView();
    ~SlotsFarmGameView() override;
    void startSpin() override;
    void spinCompleted(bool isTimeout = false) override;
    void initRoomInfo() override;
    void showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) override;
    void changeFreeSpinBg(bool isFreeSpinLook) override;
    void onBonusGameCompleted() override;

    // Moves the barn to its free-spin place and back.
    void placeBarn(bool isFreeSpinPlace);

    Ref<Sprite> imgRoof;
    std::unique_ptr<SlotsFarmUserJackpotSprite> userJackpotSprite;

  protected:
    void loadBg() override;
    void loadTable() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;

    void addScatterElementFlow() override;

    void prepareToEnterRoom() override;

  private:
    void raiseBarn();
    void dropRoof();
    // Restores the reels after a bonus game that has enlarged their layer.
    void restoreTable();

    Point framePosition_, backgroundPosition_, reelsPosition_, roofPosition_;
};

}  // namespace slots
