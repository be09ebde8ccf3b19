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

constexpr Size FACE{98, 63};

bool isTimeLimit(const TournamentHistoryEntry& entry) {
    const auto* level = gameData().getTournamentLevelInfo(entry.raceId);
    return level && level->raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT;
}

// Nothing for machines that are gone.
std::optional<SlotsMachineInfo> machineOf(const TournamentHistoryEntry& entry) {
    if (isTimeLimit(entry)) return timeLimitLevel(entry.machineId);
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
    need(*mainWidget, "footer")->setVisible(false);
    const auto area = need(*mainWidget, "list");
    list = area->add(create<engine::ScrollView>(area->size()));
    list->setClipping(true);
    const auto titleBar = need(*mainWidget, "header");
    const auto title = titleBar->add(create<Label>(I18N("HISTORY"), GLOBAL_FONT_NAME_IOS(), 46));
    title->setColor(GOLD);
    title->setPosition(titleBar->size().center());
}

void SlotsTournamentHistoryView::refreshHistoryList(const std::vector<TournamentHistoryEntry>& entries) {
    hideLoading();
    clearRows();
    if (entries.empty()) {
        const auto steps = list->content()->add(create<Sprite>("Slots_tournament_honours1.png"));
        steps->setPosition(list->size().width / 2, steps->size().height / 2);
        addText(*need(*mainWidget, "footer"), I18N("You have not finished a tournament yet."),
                {.x = 0.03F, .width = 0.94F});
    }
    need(*mainWidget, "footer")->setVisible(entries.empty());
    int number = 0;
    for (const TournamentHistoryEntry& entry : entries) {
        const auto machine = machineOf(entry);
        if (!machine) continue;
        const auto poster = addPoster("Slots_tournament_card", [this, entry] {
            add(create<SlotsTournamentHistoryDetailView>(entry), SlotsWidgetZIndex::AlertWidget);
        });
        poster->setName("entry" + std::to_string(++number));
        dressPoster(*poster, *machine, raceColor(entry.raceId));
        const float middle = poster->size().width / 2;
        const auto medal = poster->add(SlotsPlayerInTournamentPanel::createRankIcon(entry.userRank));
        medal->setScale(1.2F);
        medal->setPosition(50, 146);
        const auto prize = poster->add(prizeNumber(entry.userPrize, 152, 0.7F));
        prize->setPosition(middle + 34, 148);
        if (entry.userPrize == 0) prize->setOpacity(150);
        const auto badge = poster->add(create<Sprite>("Slots_history_type_bg.png"));
        badge->setPosition(middle, 82);
        badge->setColor(raceColor(entry.raceId));
        // a machine's picture bears its name, that of a level does not
        const std::string level = isTimeLimit(entry) ? ", " + machine->machineShowName : "";
        writeOn(*poster, raceNameOf(entry) + level, badge->position(), 21, WHITE);
        writeOn(*poster, host::TimeUtility::getFormatedTimeString(entry.raceTime), {middle, 42}, 21, WHITE);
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
    makeList(*need(*mainWidget, "list"));
    addHeader(*need(*mainWidget, "header"));
    addTournamentLine(*need(*mainWidget, "footer"));
    addCaptions(*need(*mainWidget, "columns"), 0, {{"PLAYER", 0.12F}, {"SCORE", 0.5F}, {"PRIZE", 0.79F}});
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
    addText(*row, fmt::format("{}{} {}", I18N("RANK"), I18N(":"), player.userRank),
            {.x = 0.23F, .width = 0.28F, .y = -18, .fontSize = 20, .color = PALE});
    addText(*row, GameUtil::formatNumberWithFormat(player.userScore), {.x = 0.5F, .width = 0.19F});
    addPrize(*row, "", player.userPrize);
}

}  // namespace slots
