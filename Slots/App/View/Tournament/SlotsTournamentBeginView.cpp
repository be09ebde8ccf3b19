#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/SceneArgs.h"
#include "Common/Widget/CommTip.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/PromisedPrizes.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"

namespace slots {
namespace {

constexpr int ASK_AGAIN = 10;  // seconds
constexpr Color CLOSED{150, 150, 160};
constexpr int FROM_THE_END = 4;  // the step of those who win by being last
constexpr float FLOOR = 62, RISE = 420;

}  // namespace

PlayedTournament tournamentOn(const TournamentMachine& machine, const SlotsTournamentLevelInfo& level) {
    const auto prizes = promisedPrizes(machine, level);
    PlayedTournament tournament;
    tournament.raceId = level.raceId;
    tournament.typeName = level.raceName;
    tournament.cost = machine.raceCost;
    tournament.bet = machine.raceBet;
    tournament.firstCredits = machine.raceCredits;
    tournament.topPrize = prizes.empty() ? 0 : prizes.front().chips;
    tournament.jackpotScore = machine.raceScore;
    tournament.levelJackpots = level.jackpotAwardList;
    return tournament;
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentBeginView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentMachineInfoMessage>(app().notificationCenter,
                                              [this](const auto& info) { refreshRaceInfo(info); });
    run(act::forever(act::sequence({act::delay(1), act::call([this] { countDown(); })})));
    askForRaceInfo();
}

void SlotsTournamentBeginView::loadUI() {
    SlotsTournamentPage::loadUI();
    showHall(raceId_);
    addHeader(*need(*mainWidget, "header"));
    addBeginButton(*need(*mainWidget, "footer"));
    addSteps(*need(*mainWidget, "list"));
}

void SlotsTournamentBeginView::addHeader(Node& titleBar) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(machineItem_.machineId);
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (machine) {
        addMachinePicture(titleBar, *machine);
        addText(titleBar, machine->machineShowName, {.x = 0.17F, .width = 0.2F, .y = 20, .fontSize = 28});
    }
    const auto badge = titleBar.add(create<Sprite>("Slots_history_type_bg.png"));
    badge->setAnchor(0, 0.5F);
    badge->setPosition(0.17F * titleBar.size().width, titleBar.size().height / 2 - 22);
    badge->setColor(raceColor(raceId_));
    const auto type = badge->add(create<Label>(level ? level->raceName : "", GLOBAL_FONT_NAME_IOS(), 20));
    type->setPosition(badge->size().center());

    const std::string players = fmt::format("0/{}", level ? level->playerCount : 0);
    addFigure(titleBar, "ENTRY COST", GameUtil::formatNumberWithFormat(machineItem_.raceCost), 0.37F, 0.14F);
    players_ = addFigure(titleBar, "PLAYERS", players, 0.53F, 0.14F).value;
    addFigure(titleBar, "DURATION", raceLengthText(machineItem_.raceDuration), 0.68F, 0.13F);
    time_ = addFigure(titleBar, "TIME LEFT", "00:00", 0.82F, 0.16F);
}

void SlotsTournamentBeginView::addBeginButton(Node& bottomBar) {
    addText(bottomBar, I18N("PRIZE POOL: ASSUMING MAX PLAYERS"),
            {.x = 0.03F, .width = 0.6F, .fontSize = 22, .color = PALE});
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

// They rise, the first one last. It stands between the next two, except where the last win, too.
void SlotsTournamentBeginView::addSteps(Node& stage) {
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (!level) return;
    auto prizes = promisedPrizes(machineItem_, *level);
    const bool lastWin = std::ranges::any_of(prizes, &PromisedPrize::isFromTheEnd);
    if (!lastWin && prizes.size() > 1) std::swap(prizes[0], prizes[1]);
    constexpr float WIDEST = 290;
    const float count = static_cast<float>(prizes.size());
    const float place = std::min(WIDEST, stage.size().width / count);
    float x = (stage.size().width - place * (count - 1)) / 2;
    for (const auto& [rank, chips, isFromTheEnd] : prizes) {
        const int look = isFromTheEnd ? FROM_THE_END : std::min(rank, FROM_THE_END - 1);
        const auto step =
            stage.add(create<Sprite>(fmt::format("Slots_tournament_step{}_{}.png", raceId_, look)));
        step->setPosition(x, FLOOR + step->size().height / 2 - RISE);
        const auto number =
            step->add(create<BitmapLabel>("font/font_number_slots_pick_value.fnt", std::to_string(rank)));
        number->setAnchor(0.5F, 0.5F);
        number->setScale(rank == 1 ? 0.95F : 0.62F);
        number->setPosition(step->size().width / 2, rank == 1 ? 78 : (look == 2 ? 60 : 44));
        const auto prize = step->add(prizeNumber(chips, place - 30, rank == 1 ? 0.95F : 0.8F));
        prize->setPosition(step->size().width / 2, -30);
        step->run(act::sequence(
            {act::delay(0.15 * (FROM_THE_END - look)), act::moveBy(0.45, {0, RISE}, Ease::backOut())}));
        x += place;
    }
}

// ---- the tournament as it stands -------------------------------------------------------------------------

void SlotsTournamentBeginView::askForRaceInfo() {
    SlotsCommand().getRaceLevelMachineDetail(raceId_, machineItem_.machineId);
}

void SlotsTournamentBeginView::refreshRaceInfo(const SlotsTournamentMachineInfoMessage& info) {
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    raceInfo_ = info;
    intervalCount_ = 0;
    players_->setText(fmt::format("{}/{}", info.currentPlayerCount, level ? level->playerCount : 0));
    refreshTimerLabel();
    const bool isRunning = info.playType != TournamentPlayType::None;
    time_.caption->setText(I18N(isRunning ? "TIME LEFT" : "NEXT ROUND"));
    const char* text = "BEGIN";
    if (info.playType == TournamentPlayType::Continue) text = "REJOIN";
    if (info.playType == TournamentPlayType::NewGame) text = "NEW GAME";
    beginText_->setText(I18N(text));
    beginButton_->setColor(isRunning ? WHITE : CLOSED);
    beginButton_->setVisible(true);
}

void SlotsTournamentBeginView::countDown() {
    ++intervalCount_;
    refreshTimerLabel();
    const bool isOver = intervalCount_ == static_cast<int>(std::ceil(raceInfo_.timeLeft));
    if (isOver || intervalCount_ % ASK_AGAIN == 0) askForRaceInfo();
}

void SlotsTournamentBeginView::refreshTimerLabel() {
    const auto left = static_cast<std::int64_t>(std::ceil(raceInfo_.timeLeft)) - intervalCount_;
    time_.value->setText(host::TimeUtility::getTimeStringFromSeconds(left));
}

// ---- the way in ------------------------------------------------------------------------------------------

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
    room.tournament = tournamentOn(machineItem_, *level);
    room.tournament->serverRoom = raceInfo_.roomName;
    GameUtil::replaceScene("SlotsGameScene", room);
}

}  // namespace slots
