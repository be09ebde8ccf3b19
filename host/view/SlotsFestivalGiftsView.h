#pragma once

#include "host/view/DialogView.h"

namespace host {

// The presents that were found in the machines, opened one by one.
class SlotsFestivalGiftsView : public DialogView {
  public:
    SlotsFestivalGiftsView() : DialogView("Hall/FestivalGifts") {}
    void init() override;

  private:
    void showCount();
    void open();
    void onOpenResult(bool success);

    bool isOpenPending_ = false;
};

}  // namespace host
