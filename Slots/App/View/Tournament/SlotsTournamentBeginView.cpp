#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"

#include <fmt/format.h>

#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/SceneArgs.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/PrizePreview.h"
#include "host/ads/AdManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"

namespace slots {
namespace {

constexpr int REFRESH_INTERVAL_SECONDS = 10;
constexpr std::size_t MAX_NAME_BYTES = 7;
constexpr float TIME_X = 0.76F;  // share of the title bar's width

}  // namespace

CurrentTournament createTournament(const TournamentMachine& machine, const SlotsTournamentLevelInfo& level) {
    const auto prizes = previewPrizes(machine, level);
    CurrentTournament tournament;
    tournament.raceId = level.raceId;
    tournament.currentRaceTypeName = level.raceName;
    tournament.raceCost = machine.raceCost;
    tournament.tournamentMachineBet = machine.raceBet;
    tournament.tournamentBaseCredits = machine.raceCredits;
    tournament.tournamentTopPrize = prizes.empty() ? 0 : prizes.front().chips;
    tournament.tournamentJackpotNeedScore = machine.raceScore;
    tournament.jackpotAwardList = level.jackpotAwardList;
    return tournament;
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentBeginView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentMachineInfoMessage>(app().notificationCenter,
                                              [this](const auto& info) { refreshRaceInfo(info); });
    onBackKey(*this, [this] { onBack(); });
    requestTournamentInfo();
}

void SlotsTournamentBeginView::loadUI() {
    SlotsTournamentPage::loadUI();
    addHeader(*need(*mainWidget, "header"));
    addBeginButton(*need(*mainWidget, "footer"));
    createList(*need(*mainWidget, "list"));
    addShadows(*need(*mainWidget, "list"));
    showCost(machineItem_.raceCost);
}

void SlotsTournamentBeginView::addHeader(Node& titleBar) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(machineItem_.machineId);
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (machine) {
        addMachinePicture(titleBar, *machine);
        addText(titleBar, host::ScriptProxy::truncationString(machine->machineShowName, MAX_NAME_BYTES),
                {.x = 0.19F, .width = 0.18F, .y = 20, .fontSize = 30});
    }
    addTypeBadge(titleBar, level ? level->raceName : "", 0.19F, -22);
    cost_ = addCaptionedValue(titleBar, I18N("ENTRY COST"), "", {.x = 0.38F, .width = 0.18F});
    players_ =
        addCaptionedValue(titleBar, I18N("PLAYERS"), fmt::format("0/{}", level ? level->playerCount : 0),
                          {.x = 0.57F, .width = 0.155F});
    addText(
        titleBar,
        fmt::format("{}{} {}", I18N("DURATION"), I18N(":"), tournamentLengthText(machineItem_.raceDuration)),
        {.x = TIME_X, .width = 0.21F, .y = 22, .fontSize = 23});
    addCountdown(titleBar);
}

void SlotsTournamentBeginView::addCountdown(Node& titleBar) {
    const auto background = titleBar.add(create<Sprite>("SlotsTournament_countdown_bg.png"));
    background->setAnchor(0, 0.5F);
    background->setPosition(TIME_X * titleBar.size().width, titleBar.size().height / 2 - 18);
    time_ = background->add(create<Label>("00:00", GLOBAL_FONT_NAME_IOS(), 23));
    time_->setPosition(background->size().center());
}

void SlotsTournamentBeginView::addBeginButton(Node& bottomBar) {
    addText(bottomBar, I18N("PRIZE POOL: ASSUMING MAX PLAYERS"), {.x = 0.03F, .width = 0.6F});
    beginButton_ = bottomBar.add(create<Button>());
    beginButton_->setPictures("Slots_tournament_btn.png", "Slots_tournament_btn_on.png");
    beginButton_->setPosition(bottomBar.size().width - 130, bottomBar.size().height / 2);
    beginButton_->setName("begin");
    beginButton_->setVisible(false);
    beginText_ = beginButton_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 26));
    beginText_->setPosition(beginButton_->size().center());
    beginText_->setMaxWidth(180);
    beginButton_->onTap([this] { onBeginGame(); });
    beginButton_->setCostly(true);
}

// Shows the entry cost. A game that is continued keeps the cost of the level at which the player entered it.
void SlotsTournamentBeginView::showCost(Chips cost) {
    machineItem_.raceCost = cost;
    cost_->setText(priceText(cost));
    refreshRankPercentList();
}

// Shows the prizes, which depend on the entry cost.
void SlotsTournamentBeginView::refreshRankPercentList() {
    clearRows();
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (!level) return;
    for (const auto& [rank, chips] : previewPrizes(machineItem_, *level)) {
        const auto row = addRow();
        addText(*row, fmt::format("{}{} {}", I18N("RANK"), I18N(":"), rank),
                {.x = 0.06F, .width = 0.4F, .fontSize = 30});
        addText(*row, priceText(chips), {.x = 0.6F, .width = 0.36F, .fontSize = 30, .color = YELLOW});
    }
}

// ---- state of the tournament -----------------------------------------------------------------------------

void SlotsTournamentBeginView::requestTournamentInfo() {
    SlotsCommand().getRaceLevelMachineDetail(raceId_, machineItem_.machineId);
}

void SlotsTournamentBeginView::refreshRaceInfo(const SlotsTournamentMachineInfoMessage& info) {
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    raceInfo_ = info;
    if (info.cost && *info.cost != machineItem_.raceCost) showCost(*info.cost);
    intervalCount_ = 0;
    players_->setText(fmt::format("{}/{}", info.currentPlayerCount, level ? level->playerCount : 0));
    refreshTimerLabel();
    if (info.timeLeft > 0 && info.currentPlayerCount > 0) startTimer();
    const char* text = "BEGIN";
    if (info.playType == TournamentPlayType::Continue) text = "REJOIN";
    if (info.playType == TournamentPlayType::NewGame) text = "NEW GAME";
    beginText_->setText(I18N(text));
    beginButton_->setVisible(true);
}

void SlotsTournamentBeginView::startTimer() {
    timer_.stop();
    timer_ = every(1, [this](double) { countDown(); });
}

void SlotsTournamentBeginView::countDown() {
    ++intervalCount_;
    refreshTimerLabel();
    if (intervalCount_ % REFRESH_INTERVAL_SECONDS == 0) requestTournamentInfo();
    if (intervalCount_ < raceInfo_.timeLeft) return;
    timer_.stop();
    requestTournamentInfo();
}

void SlotsTournamentBeginView::refreshTimerLabel() {
    const auto left = std::llround(raceInfo_.timeLeft) - intervalCount_;
    time_->setText(left > 0 ? host::TimeUtility::getHourTimeStringFromSeconds(left) : "00:00");
}

// ---- entering --------------------------------------------------------------------------------------------

void SlotsTournamentBeginView::onBeginGame() {
    if (raceInfo_.playType == TournamentPlayType::None) {
        CommTip::show({.title = "", .content = "Be patient~ NEW round will start soon."});
        return;
    }
    if (raceInfo_.playType == TournamentPlayType::NewGame) raceInfo_.roomName.clear();
    const Chips chips = gameData().getChips();
    if (!raceInfo_.roomName.empty() || chips >= machineItem_.raceCost) {
        enterScriptGame();
    } else if (!host::AdManager::sharedInstance().showPromotionAdNoChips()) {
        add(create<SlotsChipNeeded>(chips, machineItem_.raceCost), SlotsWidgetZIndex::AlertWidget);
    }
}

void SlotsTournamentBeginView::enterScriptGame() {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(machineItem_.machineId);
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (!machine || !level) return;
    SceneArgs room;
    room.machineName = machine->machineName;
    room.tournament = createTournament(machineItem_, *level);
    room.tournament->tournamentRoomName = raceInfo_.roomName;
    GameUtil::replaceScene("SlotsGameScene", room);
}

}  // namespace slots
