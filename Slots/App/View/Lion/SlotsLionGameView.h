#pragma once

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

// The reels gain a wild with each free spin; a roaring tiger announces what is great.
class SlotsLionGameView : public SlotsBaseGameView {
  public:
    void onEnter() override;
    void onJoinRoomSucceed(const JoinRoomSucceedMessage& message) override;
    void onSlotsRoomJoindSucceed(const RoomState& room) override;
    void spinCompleted(bool isTimeout) override;
    void freeSpinCompleted() override;

  protected:
    void loadUI() override;
    Ref<SlotsSpinItemsWidget> createSpinItemsView() override;
    void addScatterEffectFlow() override { addTigerFlow(SlotsWorkflowSort::Scatter); }

  private:
    void addTigerFlow(int sort, double delay = 0);
    bool isFullOfTigers() const;
};

}  // namespace slots
