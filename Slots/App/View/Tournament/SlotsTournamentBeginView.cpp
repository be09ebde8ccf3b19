#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"

#include <fmt/format.h>

#include <cmath>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/SceneArgs.h"
#include "Common/Widget/CommTip.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"
#include "host/ads/AdManager.h"
#include "host/platform/TimeUtility.h"
#include "host/widget/HallTopBarWidget.h"

namespace slots {
namespace {

enum Tag { LIST = 236, TITLE_BAR = 237, BOTTOM_BAR = 269 };
constexpr int ASK_AGAIN = 10;  // seconds
constexpr Color GOLD{255, 224, 102};
constexpr Color PALE{200, 210, 255};
constexpr Color CLOSED{150, 150, 160};

std::vector<double> sharesOf(const SlotsTournamentLevelInfo& level) {
    std::vector<double> shares;
    for (const std::string& share : split(level.rankPercent, ",")) shares.push_back(std::atof(share.c_str()));
    return shares;
}

double prizePool(const TournamentMachine& machine, const SlotsTournamentLevelInfo& level) {
    return static_cast<double>(machine.raceCost) * level.playerCount * (1 - gameData().tournamentFeePercent);
}

Chips prize(double pool, double share) {
    return static_cast<Chips>(std::floor(pool * share + 0.5));
}

}  // namespace

void setTournament(const TournamentMachine& machine, const SlotsTournamentLevelInfo& level) {
    SlotsGameDataManager& data = gameData();
    const auto shares = sharesOf(level);
    data.isTournament = true;
    data.raceCost = machine.raceCost;
    data.tournamentMachineBet = machine.raceBet;
    data.tournamentBaseCredits = machine.raceCredits;
    data.tournamentJackpotNeedScore = machine.raceScore;
    data.tournamentTopPrize = shares.empty() ? 0 : prize(prizePool(machine, level), shares.front());
    data.jackpotAwardList = level.jackpotAwardList;
    data.currentRaceTypeName = level.raceName;
}

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentBeginView::init() {
    SlotsTournamentPage::init();
    listen<SlotsTournamentMachineInfoMessage>(app().notificationCenter,
                                              [this](const auto& info) { refreshRaceInfo(info); });
    run(act::forever(act::sequence({act::delay(1), act::call([this] { countDown(); })})));
    askForRaceInfo();
}

void SlotsTournamentBeginView::addTopBar() {
    SlotsTournamentPage::addTopBar();
    topBar->setIsShowChipsOnly(true);
}

void SlotsTournamentBeginView::loadUI() {
    SlotsTournamentPage::loadUI();
    makeList(*need(*mainWidget, LIST));
    addHeader(*need(*mainWidget, TITLE_BAR));
    addBeginButton(*need(*mainWidget, BOTTOM_BAR));
    refreshRankPercentList();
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
    const auto type = badge->add(create<Label>(level ? level->raceName : "", GLOBAL_FONT_NAME_IOS(), 20));
    type->setPosition(badge->size().center());

    const auto column = [&](float x, float width, const char* caption, const std::string& value) {
        const Cell upper{.x = x, .width = width, .y = 22, .fontSize = 21, .color = PALE};
        const Cell lower{.x = x, .width = width, .y = -18, .fontSize = 30, .color = GOLD};
        return std::pair{addText(titleBar, I18N(caption), upper), addText(titleBar, value, lower)};
    };
    column(0.37F, 0.15F, "ENTRY COST", GameUtil::formatNumberWithFormat(machineItem_.raceCost));
    players_ = column(0.53F, 0.14F, "PLAYERS", fmt::format("0/{}", level ? level->playerCount : 0)).second;
    column(0.68F, 0.13F, "DURATION", raceLengthText(machineItem_.raceDuration));
    std::tie(timeCaption_, countdown_) = column(0.82F, 0.16F, "TIME LEFT", "00:00");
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
}

void SlotsTournamentBeginView::refreshRankPercentList() {
    const auto* level = gameData().getTournamentLevelInfo(raceId_);
    if (!level) return;
    const auto shares = sharesOf(*level);
    const int count = static_cast<int>(shares.size());
    const double pool = prizePool(machineItem_, *level);
    for (int i = 0; i < count; ++i) {
        const bool isFromTheEnd = level->raceType == SLOTS_TOURNAMENT_TYPE_DURABLE_FL && i >= count / 2;
        const int rank = isFromTheEnd ? level->playerCount - count + i + 1 : i + 1;
        const auto row = addRow();
        const auto medal = row->add(SlotsPlayerInTournamentPanel::createRankIcon(rank));
        medal->setPosition(0.07F * row->size().width, row->size().height / 2);
        addText(*row, fmt::format("{}: {}", I18N("RANK"), rank),
                {.x = 0.12F, .width = 0.35F, .fontSize = 30});
        addText(*row, GameUtil::formatNumberWithFormat(prize(pool, shares[static_cast<std::size_t>(i)])),
                {.x = 0.58F, .width = 0.35F, .fontSize = 30, .color = GOLD});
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
    timeCaption_->setText(I18N(isRunning ? "TIME LEFT" : "NEXT ROUND"));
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
    countdown_->setText(host::TimeUtility::getTimeStringFromSeconds(left));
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
    setTournament(machineItem_, *level);
    SceneArgs room;
    room.machineName = machine->machineName;
    room.raceId = raceId_;
    room.raceRoomName = raceInfo_.roomName;
    GameUtil::replaceScene("SlotsGameScene", room);
}

}  // namespace slots
