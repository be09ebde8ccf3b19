#pragma once

#include <string>

#include "host/StoreTab.h"
#include "host/Types.h"
#include "host/view/DialogView.h"

namespace host {

// Store with packs of chips and gems. Each pack is free once a day; the game server credits it.
class StoreView : public DialogView {
  public:
    StoreView(StoreTab tab, std::string source);
    void init() override;
    void update(double dt) override;

  private:
    void hideGems();
    void showTab(StoreTab tab);
    void showTabButton(const std::string& name, bool isOpen);
    void addCard(int pack, int place);
    void buy(int pack);
    void onPurchaseResult(int pack, Chips chips, bool success);

    StoreTab tab_;
    std::string source_;           // why the store was opened, for the log
    bool isFirstPayment_ = false;  // whether the cards show double chips
    int pendingPack_ = -1;         // as the cards show it; -1 = none
};

}  // namespace host
