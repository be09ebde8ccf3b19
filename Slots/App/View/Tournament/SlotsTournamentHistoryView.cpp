#include "Slots/App/View/Tournament/SlotsTournamentHistoryView.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"
#include "engine/widgets/ScrollView.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

enum Tag { LIST = 236, TITLE_BAR = 237, BOTTOM_BAR = 269, COLUMNS = 484 };
constexpr Size FACE{98, 63};

// Nothing for machines that are gone.
std::optional<SlotsMachineInfo> machineOf(const TournamentHistoryEntry& entry) {
    const auto* level = gameData().getTournamentLevelInfo(entry.raceId);
    if (level && level->raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT) return timeLimitLevel(entry.machineId);
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(entry.machineId);
    return machine ? std::optional(*machine) : std::nullopt;
}

std::string raceNameOf(const TournamentHistoryEntry& entry) {
    const auto* level = gameData().getTournamentLevelInfo(entry.raceId);
    return level ? level->raceName : "";
}

}  // namespace

// ---- all tournaments -------------------------------------------------------------------------------------

void SlotsTournamentHistoryView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentHistoryListMessage>(
        app().notificationCenter, [this](const auto& answer) { refreshHistoryList(answer.historyList); });
    showLoading("");
    const auto ask = [] { SlotsCommand().getRaceHistory(0); };
    repeatWhenLost("getracehistory", ask);
    ask();
}

void SlotsTournamentHistoryView::loadUI() {
    SlotsTournamentPage::loadUI();
    need(*mainWidget, BOTTOM_BAR)->setVisible(false);
    // Seen as long as the list is short.
    const auto steps = mainWidget->add(create<Sprite>("Slots_tournament_honours1.png"), -1);
    steps->setPosition(screenSize().width / 2, steps->size().height / 2);
    makeList(*need(*mainWidget, LIST));
    const auto titleBar = need(*mainWidget, TITLE_BAR);
    const auto title = titleBar->add(create<Label>(I18N("HISTORY"), GLOBAL_FONT_NAME_IOS(), 36));
    title->setColor(GOLD);
    title->setPosition(titleBar->size().width / 2, titleBar->size().height / 2 + 22);
    addCaptions(*titleBar, -26, {{"GAME", 0.17F}, {"TOURNAMENT", 0.38F}, {"DATE", 0.56F}, {"PRIZE", 0.79F}});
}

void SlotsTournamentHistoryView::refreshHistoryList(const std::vector<TournamentHistoryEntry>& entries) {
    hideLoading();
    clearRows();
    if (entries.empty()) {
        addText(*addRow(raceColor(0)), I18N("You have not finished a tournament yet."),
                {.x = 0.05F, .width = 0.9F, .fontSize = 28});
    }
    for (const TournamentHistoryEntry& entry : entries) {
        const auto machine = machineOf(entry);
        if (!machine) continue;
        const auto row = addRow(raceColor(entry.raceId), [this, entry] {
            add(create<SlotsTournamentHistoryDetailView>(entry), SlotsWidgetZIndex::AlertWidget);
        });
        row->setName("entry" + std::to_string(rowCount()));
        const auto picture = addMachinePicture(*row, *machine);
        const auto medal = picture->add(SlotsPlayerInTournamentPanel::createRankIcon(entry.userRank), 5);
        medal->setScale(0.7F);
        medal->setPosition(10, 24);
        addText(*row, machine->machineShowName, {.x = 0.17F, .width = 0.2F});
        addText(*row, raceNameOf(entry), {.x = 0.38F, .width = 0.16F});
        addText(*row, host::TimeUtility::getFormatedTimeString(entry.raceTime),
                {.x = 0.56F, .width = 0.14F, .fontSize = 22, .color = PALE});
        addPrize(*row, "", entry.userPrize);
    }
}

// ---- one tournament --------------------------------------------------------------------------------------

void SlotsTournamentHistoryDetailView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentHistoryInfoMessage>(app().notificationCenter, [this](const auto& answer) {
        refreshHistoryDetailList(answer.historyDetailList);
    });
    showLoading("");
    const auto ask = [this] { SlotsCommand().getRaceHistoryDetail(historyItem_.historyId); };
    repeatWhenLost("getracedetail", ask);
    ask();
}

void SlotsTournamentHistoryDetailView::loadUI() {
    SlotsTournamentPage::loadUI();
    showHall(historyItem_.raceId);
    makeList(*need(*mainWidget, LIST));
    addHeader(*need(*mainWidget, TITLE_BAR));
    addTournamentLine(*need(*mainWidget, BOTTOM_BAR));
    addCaptions(*need(*mainWidget, COLUMNS), 0, {{"PLAYER", 0.12F}, {"SCORE", 0.5F}, {"PRIZE", 0.79F}});
}

void SlotsTournamentHistoryDetailView::addHeader(Node& titleBar) {
    if (const auto machine = machineOf(historyItem_)) {
        addMachinePicture(titleBar, *machine);
        addText(titleBar, machine->machineShowName, {.x = 0.17F, .width = 0.25F, .y = 18, .fontSize = 28});
    }
    addText(titleBar, raceNameOf(historyItem_),
            {.x = 0.17F, .width = 0.25F, .y = -20, .fontSize = 22, .color = PALE});
    const auto chips = titleBar.add(create<Sprite>("Slots_tournament_chip_icon.png"));
    chips->setPosition(0.46F * titleBar.size().width, titleBar.size().height / 2);
    addFigure(titleBar, "PRIZE", GameUtil::formatNumberWithFormat(historyItem_.userPrize), 0.51F, 0.25F);
    addFigure(titleBar, "RANK", fmt::format("{}/{}", historyItem_.userRank, historyItem_.playerNum), 0.78F,
              0.2F);
}

void SlotsTournamentHistoryDetailView::addTournamentLine(Node& bottomBar) {
    const auto* level = gameData().getTournamentLevelInfo(historyItem_.raceId);
    if (!level) return;
    std::string line = level->raceName + I18N(":") + " ";
    if (level->playerCount > 0) line += fmt::format("{} {}", level->playerCount, I18N("players"));
    if (level->playerCount > 0 && !level->description.empty()) line += ". ";
    addText(bottomBar, line + level->description, {.x = 0.03F, .width = 0.94F});
}

void SlotsTournamentHistoryDetailView::refreshHistoryDetailList(
    const std::vector<TournamentHistoryPlayer>& players) {
    hideLoading();
    for (const TournamentHistoryPlayer& player : players) addPlayer(player);
}

void SlotsTournamentHistoryDetailView::addPlayer(const TournamentHistoryPlayer& player) {
    const auto row = addRow(placeColor(player.userRank));
    const float middle = row->size().height / 2;
    row->add(SlotsPlayerInTournamentPanel::createRankIcon(player.userRank))->setPosition(50, middle);
    const Point faceMiddle{0.15F * row->size().width, middle};
    row->add(create<Sprite>("SlotsTournament_player_bg.png"))->setPosition(faceMiddle);
    const auto face = row->add(host::WebHeadIconView::create());
    face->setCustomSize(FACE);
    face->setAnchor(0.5F, 0.5F);
    face->setPosition(faceMiddle);
    face->imageWithUrl(player.userIcon);
    addText(*row, player.userName, {.x = 0.23F, .width = 0.28F, .y = 14});
    addText(*row, fmt::format("{}: {}", I18N("RANK"), player.userRank),
            {.x = 0.23F, .width = 0.28F, .y = -18, .fontSize = 20, .color = PALE});
    addText(*row, GameUtil::formatNumberWithFormat(player.userScore), {.x = 0.5F, .width = 0.19F});
    addPrize(*row, "", player.userPrize);
}

}  // namespace slots
