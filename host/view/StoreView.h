#pragma once

#include <optional>
#include <string>

#include "host/StoreTab.h"
#include "host/Types.h"
#include "host/view/DialogView.h"
#include "host/widget/PlayerCounters.h"

namespace host {

// Packs of chips and gems, each free once a day; the game server credits them.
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
    void onPurchaseResult(bool success);

    StoreTab tab_;
    std::string source_;           // the place in the game that led here
    bool isFirstPayment_ = false;  // when the cards were made
    int pendingPack_ = -1;
    Chips chipsBought_ = 0;
    std::optional<PlayerCounters> counters_;
};

}  // namespace host
