#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// Machine screen whose reels gain wilds during free spins. A roaring lion announces free spins and reels full
// of bonus symbols.
class SlotsLionGameView : public SlotsBaseGameView {
  public:
    void onSlotsRoomJoinSucceed(const RoomState& room) override;
    void spinCompleted(bool isTimeout) override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    Ref<PushedWidget> createScatterEffectWidget() override;

  private:
    void addLionFlow(int sort);
    bool hasOnlyBonusSymbols() const;
};

}  // namespace slots
