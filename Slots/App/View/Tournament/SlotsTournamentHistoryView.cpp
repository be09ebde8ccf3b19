#include "Slots/App/View/Tournament/SlotsTournamentHistoryView.h"

#include <fmt/format.h>

#include <optional>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

constexpr Size AVATAR_SIZE{98, 63};
constexpr Color NAVY{0, 0, 128};
// Columns, as shares of the width.
constexpr float NAME_X = 0.19F, TYPE_X = 0.39F, DATE_X = 0.6F, PRIZE_X = 0.79F;
constexpr std::size_t MAX_NAME_BYTES = 7, MAX_PLAYER_NAME_BYTES = 15;

std::string truncate(const std::string& name, std::size_t bytes) {
    return host::ScriptProxy::truncationString(name, bytes);
}

bool isTimeLimit(const TournamentHistoryEntry& entry) {
    const auto* level = gameData().getTournamentLevelInfo(entry.raceId);
    return level && level->raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT;
}

std::optional<SlotsMachineInfo> machineOf(const TournamentHistoryEntry& entry) {
    return tournamentMachine(entry.machineId,
                             isTimeLimit(entry) ? std::optional(entry.machineId) : std::nullopt);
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
        app().notificationCenter, [this](const auto& response) { refreshHistoryList(response.historyList); });
    onBackKey(*this, [this] { onBack(); });  // also closes the detail page above
    showLoading("");
    SlotsCommand().getRaceHistory(0);
}

void SlotsTournamentHistoryView::loadUI() {
    SlotsTournamentPage::loadUI();
    const auto footer = need(*mainWidget, "footer"), area = need(*mainWidget, "list");
    footer->setVisible(false);
    area->setY(area->position().y - footer->size().height);
    area->setSize({area->size().width, area->size().height + footer->size().height});
    createList(*area);
    addShadows(*area);
    const auto titleBar = need<Sprite>(*mainWidget, "header");
    titleBar->setPicture("Slots_history_banner.png");
    const ScopedLocalizedPictures localized;
    titleBar->add(create<Sprite>("SlotsTournament_history.png"))
        ->setPosition(titleBar->size().width / 2, titleBar->size().height - 34);
    addCaptions(*titleBar, -32,
                {{"GAME", NAME_X}, {"TOURNAMENT", TYPE_X}, {"DATE", DATE_X}, {"PRIZE", PRIZE_X}});
}

void SlotsTournamentHistoryView::refreshHistoryList(const std::vector<TournamentHistoryEntry>& entries) {
    hideLoading();
    clearRows();
    for (const TournamentHistoryEntry& entry : entries) {
        const auto machine = machineOf(entry);
        if (!machine) continue;
        const auto row = addRow([this, entry] { onOpenHistoryDetail(entry); });
        row->setName("entry" + std::to_string(rowCount()));
        addMachinePicture(*row, *machine);
        addText(*row, truncate(machine->machineShowName, MAX_NAME_BYTES), {.x = NAME_X, .width = 0.18F});
        addText(*row, raceNameOf(entry), {.x = TYPE_X, .width = 0.2F});
        addText(*row, host::TimeUtility::getFormattedTimeString(entry.raceTime),
                {.x = DATE_X, .width = 0.18F});
        addText(*row, priceText(entry.userPrize), {.x = PRIZE_X, .width = 0.19F, .color = YELLOW});
    }
}

void SlotsTournamentHistoryView::onOpenHistoryDetail(const TournamentHistoryEntry& entry) {
    add(create<SlotsTournamentHistoryDetailView>(entry), SlotsWidgetZIndex::AlertWidget);
}

// ---- one tournament --------------------------------------------------------------------------------------

void SlotsTournamentHistoryDetailView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentHistoryInfoMessage>(app().notificationCenter, [this](const auto& response) {
        refreshHistoryDetailList(response.historyDetailList);
    });
    showLoading("");
    SlotsCommand().getRaceHistoryDetail(historyItem_.historyId);
}

void SlotsTournamentHistoryDetailView::loadUI() {
    SlotsTournamentPage::loadUI();
    createList(*need(*mainWidget, "list"));
    addShadows(*need(*mainWidget, "list"));
    addHeader(*need(*mainWidget, "header"));
    addTournamentLine(*need(*mainWidget, "footer"));
    addCaptions(*need(*mainWidget, "columns"), 0, {{"PLAYER", 0.12F}, {"SCORE", 0.52F}, {"PRIZE", 0.76F}});
}

void SlotsTournamentHistoryDetailView::addHeader(Node& titleBar) {
    if (const auto machine = machineOf(historyItem_)) {
        addMachinePicture(titleBar, *machine);
        addText(titleBar, truncate(machine->machineShowName, MAX_NAME_BYTES),
                {.x = 0.19F, .width = 0.25F, .y = 20, .fontSize = 30, .color = NAVY})
            ->setOutline(NAVY, 0);
    }
    addTypeBadge(titleBar, raceNameOf(historyItem_), 0.19F, -22);
    const auto chips = titleBar.add(create<Sprite>("Slots_tournament_chip_icon.png"));
    chips->setPosition(0.44F * titleBar.size().width, titleBar.size().height / 2);
    addCaptionedValue(titleBar, I18N("PRIZE") + I18N(":"), priceText(historyItem_.userPrize),
                      {.x = 0.49F, .width = 0.27F, .color = YELLOW});
    addCaptionedValue(titleBar, I18N("RANK") + I18N(":"),
                      fmt::format("{}/{}", historyItem_.userRank, historyItem_.playerNum),
                      {.x = 0.79F, .width = 0.2F, .color = YELLOW});
}

void SlotsTournamentHistoryDetailView::addTournamentLine(Node& bottomBar) {
    const auto* level = gameData().getTournamentLevelInfo(historyItem_.raceId);
    if (!level) return;
    constexpr float GAP = 10;
    float x = 0.03F * bottomBar.size().width;
    const auto write = [&](const std::string& text, float fontSize, Color color) {
        const auto label =
            addText(bottomBar, text, {.x = 0, .width = 0.5F, .fontSize = fontSize, .color = color});
        label->setX(x);
        x += label->size().width + GAP;
    };
    write(level->raceName + I18N(":"), 25, WHITE);
    if (level->playerCount > 0) {
        write(std::to_string(level->playerCount), 35, YELLOW);
        write(I18N("players") + ", ", 25, WHITE);
    }
    write(descriptionOf(*level), 25, WHITE);
}

void SlotsTournamentHistoryDetailView::refreshHistoryDetailList(
    const std::vector<TournamentHistoryPlayer>& players) {
    hideLoading();
    for (const TournamentHistoryPlayer& player : players) addPlayer(player);
}

void SlotsTournamentHistoryDetailView::addPlayer(const TournamentHistoryPlayer& player) {
    const auto row = addRow();
    const float middle = row->size().height / 2;
    row->add(SlotsPlayerInTournamentPanel::getRankIcon(player.userRank, 28))->setPosition(50, middle);
    const Point faceMiddle{0.16F * row->size().width, middle};
    row->add(create<Sprite>("SlotsTournament_player_bg.png"))->setPosition(faceMiddle);
    const auto face = row->add(host::WebHeadIconView::create());
    face->setCustomSize(AVATAR_SIZE);
    face->setPosition(faceMiddle);
    face->imageWithUrl(player.userIcon);
    addText(*row, truncate(player.userName, MAX_PLAYER_NAME_BYTES), {.x = 0.24F, .width = 0.27F, .y = 17});
    addText(*row, fmt::format("{}{}{}", I18N("RANK"), I18N(":"), player.userRank),
            {.x = 0.24F, .width = 0.27F, .y = -17});
    addText(*row, GameUtil::formatNumberWithFormat(player.userScore), {.x = 0.52F, .width = 0.22F});
    addText(*row, priceText(player.userPrize), {.x = 0.76F, .width = 0.22F, .color = YELLOW});
}

}  // namespace slots
