#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

class SlotsTownLantern;

// Machine screen of the town's feast. Free spins begin with the choice of a dish. Free spins won during a
// series are pending until it ends, and then start with another dish; the left lantern shows their number.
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

    void addScatterEffectFlow() override {}
    void addFreespinStartFlow() override;
    void addStartPageFlow() override;
    void addAutoSpinFlow() override;

  private:
    void addSetMultiFlow();
    // Updates the right lantern, which shows by how much the wilds have multiplied the win. It is off while
    // the reels spin.
    void refreshFreeSpinMulti();
    void resetFreeSpinMulti();
    bool hasPendingDish() const;
    void addRedPacketFlow();
    void playRedPacketAnimation();
    void flyRedPacket(int column);
    void openRedPackets();
    void addRetriggerFlow();
    void refreshRetriggerCount();
    // Shows the number of pending dishes on the left lantern.
    void setRetriggerCount();

    Ref<SlotsTownLantern> addLantern(const char* picture, float x);

    Ref<SlotsTownLantern> retriggerLantern_, multiplierLantern_;
    Ref<Sprite> bonusBetInfo_;
    Ref<Label> bonusBetInfoText_;
};

}  // namespace slots
