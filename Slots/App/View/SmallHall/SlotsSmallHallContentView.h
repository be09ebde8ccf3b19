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

// A tile of the lobby and its place in each of the two orders.
struct SlotsHallEntry {
    Ref<host::HallBannerItem> tile;
    Id orderNum1 = 0;
    Id orderNum2 = 0;
};

// The scrolling content of the lobby: the tournaments at its left end, then the tiles in columns.
class SlotsSmallHallContentView : public Node {
  public:
    void init() override;

    void setItemList(std::vector<SlotsHallEntry> itemList);
    void sortItemList(MachineOrder order);
    void refreshLayout();
    // Updates the tournaments, whose list may arrive after the tiles.
    void refreshTournamentList();
    // Page 0 holds the tournaments, page n the tiles from the nth column on. Jumps there if `time` is 0.
    void scrollToPage(int page, double time = 0);

    std::string scrollToMachineName;  // scrolled into view by the next layout
    std::function<void(Id raceId)> onTournament;

  private:
    // Returns the column of scrollToMachineName, counted from 0, or 0 if there is no such tile.
    int placeTiles();
    void addTournamentButton(const SlotsTournamentLevelInfo& level);
    float panelWidth() const;
    Point posterPosition(int slot) const;

    Ref<ScrollView> pageView_;
    Ref<Node> tournaments_;
    int posterCount_ = 3;  // three for tournaments, and one for the battle game if the host has it
    std::vector<SlotsHallEntry> itemList_;
    int pageCount_ = 0;
};

}  // namespace slots
