#pragma once

#include "host/view/DialogView.h"

namespace host {

// Shows the gifts that the player found in machines and opens them one by one.
class SlotsFestivalGiftsView : public DialogView {
  public:
    SlotsFestivalGiftsView() : DialogView("Hall/FestivalGifts") {}
    void init() override;

  private:
    void showCount();
    void open();
    void onOpenResult(bool success);
};

}  // namespace host
