#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "engine/widgets/ScrollView.h"
#include "host/widget/HallBannerItem.h"

namespace slots {

struct SlotsTournamentLevelInfo;

// One tile of the lobby and its place in each of the two orders.
struct SlotsHallEntry {
    Ref<host::HallBannerItem> tile;
    Id orderNum1 = 0;
    Id orderNum2 = 0;
};

// The lobby's one scrolling surface: the tournaments at its left end, then the tiles in columns.
class SlotsSmallHallContentView : public Node {
  public:
    void init() override;

    void setItemList(std::vector<SlotsHallEntry> itemList);
    // A fresh list counts as sorted by the normal order already.
    void sortItemList(MachineOrder order);
    void refreshLayout();
    // The kinds of tournament may arrive after the tiles.
    void refreshTournamentList();
    // Page 0 holds the tournaments, page n the tiles from column n on. At once without a time.
    void scrollToPage(int page, double time = 0);

    std::string scrollToMachineName;  // brought into view by the next layout
    std::function<void(Id raceId)> onTournament;

  private:
    // Returns the column of scrollToMachineName, or 0.
    int placeTiles();
    void addTournamentButton(const SlotsTournamentLevelInfo& level);
    float panelWidth() const;
    Point posterPosition(int slot) const;

    Ref<ScrollView> pageView_;
    Ref<Node> tournaments_;
    int posterCount_ = 3;  // of tournaments, and one of the battle game where the host has it
    std::vector<SlotsHallEntry> itemList_;
    MachineOrder order_ = MachineOrder::Normal;
    int pageCount_ = 0;
};

}  // namespace slots
