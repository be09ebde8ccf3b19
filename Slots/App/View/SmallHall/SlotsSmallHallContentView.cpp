#include "Slots/App/View/SmallHall/SlotsSmallHallContentView.h"

#include <algorithm>
#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/SmallHall/SlotsSmallHallBattleBannerItem.h"
#include "host/platform/ScriptProxy.h"

namespace slots {
namespace {

constexpr float CONTENT_PANEL_RIGHT_WIDTH = 50;
constexpr Size CONTENT_VIEW_SIZE{286, 400};  // size of one column of tiles
constexpr float ITEM_VERTICAL_OFFSET = 15;
constexpr float ITEM_TOP_POSITIONY = 409;
constexpr float MARGINS_HEIGHT = 220;  // above and below the tiles, together
constexpr int TOURNAMENT_Z = 5;

constexpr float POSTER_WIDTH = 250;  // width of the panel for each poster
constexpr Point FIRST_POSTER_POSITION{150, 215};
constexpr float LAST_POSTER_MARGIN = 120;  // from the middle of the last poster to the right end of the panel
constexpr int BATTLE_SLOT = 3;

struct TournamentButton {
    Id raceId;
    int slot;
    const char* picture;
};
constexpr std::array TOURNAMENT_BUTTONS{
    TournamentButton{2, 0, "Slots/tournament/slots_tournament_btn_excutive.png"},
    TournamentButton{3, 1, "Slots/tournament/slots_tournament_btn_hilo.png"},
    TournamentButton{1, 2, "Slots/tournament/slots_tournament_btn_mega.png"},
    TournamentButton{4, 3, "Slots/tournament/slots_tournament_btn_sitngo.png"},
};

}  // namespace

void SlotsSmallHallContentView::init() {
    if (host::ScriptProxy::isSlotBattleOpen()) ++posterCount_;
    setWaitsForPictures(true);
    setSize({screenSize().width, screenSize().height - MARGINS_HEIGHT});
    setAnchor(0.5f, 0.5f);
    pageView_ = add(create<ScrollView>(size()));
    pageView_->setMaxSpeed(3000);
    tournaments_ = pageView_->content()->add(create<Node>(), TOURNAMENT_Z);
}

void SlotsSmallHallContentView::setItemList(std::vector<SlotsHallEntry> itemList) {
    for (const SlotsHallEntry& entry : itemList_) entry.tile->remove();
    itemList_ = std::move(itemList);
    pageCount_ = 0;
    for (const SlotsHallEntry& entry : itemList_) pageView_->content()->add(entry.tile);
    refreshTournamentList();
}

void SlotsSmallHallContentView::sortItemList(MachineOrder order) {
    std::ranges::stable_sort(
        itemList_, {},
        order == MachineOrder::Popular ? &SlotsHallEntry::orderNum2 : &SlotsHallEntry::orderNum1);
}

void SlotsSmallHallContentView::refreshLayout() {
    const int column = placeTiles();
    pageView_->setInnerSize(
        {static_cast<float>(pageCount_) * CONTENT_VIEW_SIZE.width + panelWidth() + CONTENT_PANEL_RIGHT_WIDTH,
         CONTENT_VIEW_SIZE.height});
    if (column > 0) scrollToPage(column + 1);
}

int SlotsSmallHallContentView::placeTiles() {
    float top = ITEM_TOP_POSITIONY;
    int column = 0;
    int wantedColumn = 0;
    for (const SlotsHallEntry& entry : itemList_) {
        const float height = entry.tile->size().height;
        const bool isFull = top - height - ITEM_VERTICAL_OFFSET < 0;
        if (isFull && top < ITEM_TOP_POSITIONY) {
            top = ITEM_TOP_POSITIONY;
            ++column;
        }
        if (!scrollToMachineName.empty() && entry.tile->getName() == scrollToMachineName)
            wantedColumn = column;
        entry.tile->setPosition((static_cast<float>(column) + 0.5f) * CONTENT_VIEW_SIZE.width + panelWidth(),
                                top - height / 2);
        top -= height + ITEM_VERTICAL_OFFSET;
    }
    scrollToMachineName.clear();
    pageCount_ = itemList_.empty() ? 0 : column + 1;
    return wantedColumn;
}

void SlotsSmallHallContentView::refreshTournamentList() {
    tournaments_->removeChildren();
    for (const SlotsTournamentLevelInfo& level : gameData().tournamentLevelList) {
        // Leaves out tournaments with a time limit, which the server lists last.
        if (level.raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT) break;
        addTournamentButton(level);
    }
    if (posterCount_ > BATTLE_SLOT && !gameData().tournamentLevelList.empty())
        tournaments_->add(create<SlotsSmallHallBattleBannerItem>())->setPosition(posterPosition(BATTLE_SLOT));
}

float SlotsSmallHallContentView::panelWidth() const {
    return POSTER_WIDTH * static_cast<float>(posterCount_);
}

Point SlotsSmallHallContentView::posterPosition(int slot) const {
    const float step =
        (panelWidth() - LAST_POSTER_MARGIN - FIRST_POSTER_POSITION.x) / static_cast<float>(posterCount_ - 1);
    return FIRST_POSTER_POSITION + Point{step * static_cast<float>(slot), 0};
}

void SlotsSmallHallContentView::addTournamentButton(const SlotsTournamentLevelInfo& level) {
    const Id raceId = level.raceId;
    const auto look = std::ranges::find(TOURNAMENT_BUTTONS, raceId, &TournamentButton::raceId);
    if (look == TOURNAMENT_BUTTONS.end()) return;
    auto button = tournaments_->add(create<Button>(look->picture, look->picture, look->picture));
    button->setName("tournament" + std::to_string(raceId));
    button->setPosition(posterPosition(look->slot));
    button->onTouch([](Node& pressed, const Touch& touch) {
        pressed.run(act::scaleTo(0.2, touch.phase == TouchPhase::Began ? 0.9f : 1));
    });
    button->onTap([this, raceId] {
        if (onTournament) onTournament(raceId);
    });
}

void SlotsSmallHallContentView::scrollToPage(int page, double time) {
    double percent = 0;
    const float range = pageView_->innerSize().width - pageView_->size().width;
    if (page > 0 && range > 0) {
        const float margin = page == 1 ? 90 : 60;  // shows a part of the left neighbour
        const float left = panelWidth() + static_cast<float>(page - 1) * CONTENT_VIEW_SIZE.width;
        percent = (left - margin) * 100 / range;
    }
    if (time > 0) {
        pageView_->scrollToPercent(percent, time);
    } else {
        pageView_->jumpToPercent(percent);
    }
}

}  // namespace slots
