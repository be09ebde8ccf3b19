#pragma once

#include "Slots/App/Controller/SlotsBaseControl.h"

namespace slots {

// Controls the bars in normal play. The chips label doesn't include a win until the win has been counted up.
class SlotsNormalControl : public SlotsBaseControl {
  public:
    using SlotsBaseControl::SlotsBaseControl;

    void setHoldingWin(Chips win) override;
    void refreshChips(bool notScroll = false) override;
    void minusSpinOnceChips() override;
    void restoreChips() override;

    void spinCompleted() override;

    void setStartFreespin() override;

    void showAutoSpinTip() override;
    void setPlayerLevel() override;

  protected:
    Ref<TopBar> loadTopBar() override;
    Ref<BottomBar> loadBottomBar() override;
    void registerEvents() override;

  private:
    void receiveLevelUpMessage();
    void receiveUserUpdateInfoMessage(const UpdateUserInfoVariableMessage& user);
    void onSlotsRoomJoinSucceed(const RoomState& room);
    void receiveBankruptBonus(const BankruptBonusMessage& bonus);
};

}  // namespace slots
