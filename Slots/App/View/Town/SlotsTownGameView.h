#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsTownLantern;

// Machine screen of the town's feast. Before free spins, the player chooses a dish, which sets their number
// and their multiplier. Series won during free spins are pending until the current one ends, and then start
// with another dish; the left lantern shows how many there are.
class SlotsTownGameView : public SlotsBaseGameView {
  public:
    void startSpin() override;
    void spinCompleted(bool isTimeout = false) override;
    void checkFreespin() override;
    void showAutoSpinTip() override;

    // ---- called by bar, pages and effect ----
    void showBonusBetInfo(bool isActive);
    // Applies the player's choice of a dish, counted from 1.
    void chooseDish(int dish);
    void showLanterns(bool isShow);

  protected:
    void loadBg() override;
    void loadTable() override;
    void loadLineBox() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;

    void addFreespinStartFlow() override;
    void addStartPageFlow() override;
    void addAutoSpinFlow() override;

  private:
    void addSetMultiFlow();
    // Updates the right lantern, which shows by how much the wilds have multiplied the last win. It is off
    // while the reels spin.
    void refreshFreeSpinMulti();
    void resetFreeSpinMulti();
    bool hasPendingDish() const;
    void addRedPacketFlow();
    void playRedPacketAnimation();
    void flyRedPacket(int column);
    void openRedPackets();
    void addRetriggerFlow();
    void refreshRetriggerCount();
    // Shows on the left lantern how many free-spin series wait for the choice of a dish.
    void setRetriggerCount();

    Ref<SlotsTownLantern> addLantern(const char* picture, float x);

    Ref<SlotsTownLantern> retriggerLantern_, multiplierLantern_;
    Ref<Sprite> bonusBetInfo_;
    Ref<Label> bonusBetInfoText_;
};

}  // namespace slots
