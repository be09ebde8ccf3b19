#pragma once

#include "Common/Prelude.h"
#include "host/widget/HallBannerItem.h"
#include "host/widget/LoadingWidget.h"

namespace slots {

class SlotsJackpotTitle;
struct SlotsMachineInfo;
struct SlotsMachineJackpot;

// A machine's tile in the lobby. A tile without a machine fills a gap in the last column with the picture
// "coming soon".
class SlotsSmallHallBannerItem : public host::HallBannerItem {
  public:
    static constexpr Size ICON_SIZE{244, 188};

    void init() override;
    void refreshItem(const SlotsMachineInfo& machineInfo);
    // Hides the download progress and updates the lock.
    void refreshView();
    void showProgress(int percent);
    void refreshJackpotValue(const SlotsMachineJackpot& jackpot);
    void update(double dt) override;

  private:
    const SlotsMachineInfo* machine() const;
    void showPicture(const SlotsMachineInfo& machineInfo);
    void showRoomTag(int roomType);
    void checkUnlock();
    void setActivityFlag();
    void showActivityTime();
    void dispatchRefreshSlotsSkinProgressMessage(int percent) const;

    Id machineId_ = 0;  // 0: the tile fills a gap
    Ref<Sprite> lock_;
    Ref<host::SmallLoadingProgressWidget> downloading_;

    std::int64_t activityEnd_ = 0;  // 0: no activity runs
    Ref<Sprite> activityFlag_;
    Ref<Label> activityText_;
    Ref<SlotsJackpotTitle> jackpots_;
};

}  // namespace slots
