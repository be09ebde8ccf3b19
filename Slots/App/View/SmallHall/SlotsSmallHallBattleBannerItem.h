#pragma once

#include "Common/Prelude.h"
#include "host/widget/HallBannerItem.h"
#include "host/widget/LoadingWidget.h"

namespace slots {

// The battle game among the posters of the tournaments. The game is a separate pack: a tap downloads it, or
// starts the game if it is installed.
class SlotsSmallHallBattleBannerItem : public host::HallBannerItem {
  public:
    static constexpr Size ICON_SIZE{220, 395};

    void init() override;

  private:
    void listenToDownloads();
    void refreshState();
    void onBannerClicked();
    void onBannerLongTouch();

    Ref<Sprite> downloadIcon_;
    Ref<host::SmallLoadingProgressWidget> downloading_;
};

}  // namespace slots
