#pragma once

#include "Slots/App/Theme/View/Hall/SlotsThemeEntranceItem.h"

namespace slots {

// The entrance of a machine in the VIP world, unlocked by the player's tier. Places without a machine
// announce a new one.
class SlotsThemeVipEntranceItem : public SlotsThemeEntranceItem {
  public:
    using SlotsThemeEntranceItem::SlotsThemeEntranceItem;
    void init() override;

  protected:
    void addPictures() override;
    bool isUnlock() const override;
    void showLock() override;
    void setState(DownloadState state) override;

  private:
    bool isComingSoon() const;

    Ref<Sprite> plate_, frame_, picture_, title_, button_, badge_, lock_;
    Ref<Label> tier_;
};

}  // namespace slots
