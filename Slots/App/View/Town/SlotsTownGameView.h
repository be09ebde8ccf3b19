#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsTownLantern;

// The screen of the town that feasts. Free spins begin with the choice of a dish; those won on the way wait,
// counted by the left lantern, until the dish is eaten up, and bring another one.
class SlotsTownGameView : public SlotsBaseGameView {
  public:
    void startSpin() override;
    void spinCompleted(bool isTimeout = false) override;
    void checkFreespin() override;
    void showAutoSpinTip() override;

    // ---- called by bar, pages and effect ----
    void showBonusBetInfo(bool isActive);
    // The player has chosen his dish, from 1.
    void chooseDish(int dish);
    void showLanterns(bool isShow);

  protected:
    void loadBg() override;
    void loadTable() override;
    void loadLineBox() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;

    void addScatterEffectFlow() override {}
    void addFreespinStartFlow() override;
    void addStartPageFlow() override;
    void addAutoSpinFlow() override;

  private:
    void addSetMultiFlow();
    // The right lantern tells by how much the wilds have multiplied the win; it is dark while the reels turn.
    void refreshFreeSpinMulti();
    void resetFreeSpinMulti();
    bool hasPendingDish() const;
    void addRedPacketFlow();
    void playRedPacketAnimation();
    void flyRedPacket(int column);
    void openRedPackets();
    void addRetriggerFlow();
    void refreshRetriggerCount();
    // The lantern tells how many dishes still wait.
    void setRetriggerCount();

    Ref<SlotsTownLantern> addLantern(const char* picture, float x);

    Ref<SlotsTownLantern> retriggerLantern_, multiplierLantern_;
    Ref<Sprite> bonusBetInfo_;
    Ref<Label> bonusBetInfoText_;
};

}  // namespace slots
