#pragma once

#include "Slots/App/View/Public/SlotsPlayerSprite.h"

namespace slots {

// Rectangular card of a player in a tournament, with name, avatar and score.
class SlotsTournamentPlayerSprite : public SlotsPlayerSprite {
  public:
    explicit SlotsTournamentPlayerSprite(const host::OnlineUserModel& user);
    void updateInfo(const UpdateUserInfoVariableMessage& info) override;
    void resetItemsPos() override;

  protected:
    void loadUI() override;
    Ref<Action> getBigWinAnimate() const override;

  private:
    std::string plateName() const;
    void updateName();

    std::string name_;
    int vipLevel_;
    Ref<Label> nameLabel_;
};

}  // namespace slots
