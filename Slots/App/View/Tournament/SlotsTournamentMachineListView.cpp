#include "Slots/App/View/Tournament/SlotsTournamentMachineListView.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/SceneArgs.h"
#include "Common/Text.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsChipNeeded.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "Slots/App/View/Public/SlotsUnlockView.h"
#include "Slots/App/View/Tournament/PromisedPrizes.h"
#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"
#include "Slots/App/View/Tournament/SlotsTournamentHistoryView.h"
#include "engine/widgets/ScrollView.h"
#include "host/HostEvents.h"
#include "host/widget/HallTopBarWidget.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {

constexpr int RACES = 4;
constexpr int USUAL_PLAYERS = 6;
constexpr double TIP_CHANGES = 5;
constexpr double HOLD = 2;

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentMachineListView::init() {
    raceId_ = std::abs(raceId_);
    SlotsTournamentPage::init();
    auto& hub = app().notificationCenter;
    listen<SlotsTournamentLevelMachinesMessage>(
        hub, [this](const auto& answer) { receiveMachines(answer.machineList); });
    listen<SlotsMachineUnlockMessage>(hub, [this](const auto&) {
        for (Row& row : rows_) refreshSkin(row, 0);
    });
    listen<GoToRefreshSlotsItemMsg>(hub, [this](const auto& skin) {
        for (Row& row : rows_)
            if (row.machineName == skin.name) refreshSkin(row, skin.percent);
    });
    listen<host::SlotsNewTournamentEndMessage>(host::events(),
                                               [this](const auto& end) { onTournamentEnd(end.name); });
    repeatWhenLost("getracemachines", [this] {
        askedRace_.reset();
        requestMachines();
    });
    run(act::forever(
        act::sequence({act::call([this] { showQualifyingTip(!isTipShown_); }), act::delay(TIP_CHANGES)})));
    selectType(raceId_);
}

void SlotsTournamentMachineListView::loadUI() {
    SlotsTournamentPage::loadUI();
    topBar->setIsShowChipsOnly(false);
    topBar->setLogo("Slots/tournament/Slots_tournament_trophy.png");
    const auto area = need(*mainWidget, "machines");
    list = area->add(create<ScrollView>(area->size()));
    for (int race = 1; race <= RACES; ++race)
        need<Button>(*mainWidget, "tab" + std::to_string(race))->onTap([this, race] { selectType(race); });
    need<Button>(*mainWidget, "history")->onTap([this] {
        add(create<SlotsTournamentHistoryView>(), SlotsWidgetZIndex::AlertWidget);
    });
}

// ---- kinds of tournaments --------------------------------------------------------------------------------

const SlotsTournamentLevelInfo* SlotsTournamentMachineListView::level() const {
    return gameData().getTournamentLevelInfo(raceId_);
}

bool SlotsTournamentMachineListView::isTimeLimit() const {
    return level() && level()->raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT;
}

void SlotsTournamentMachineListView::selectType(Id raceId) {
    raceId_ = raceId;
    for (int race = 1; race <= RACES; ++race) {
        const std::string tab = "Slots_tournament_tab" + std::to_string(race);
        need<Button>(*mainWidget, "tab" + std::to_string(race))
            ->setPictures(tab + (race == raceId ? ".png" : "_dark.png"), tab + "_on.png");
    }
    showHall(raceId);
    refreshTypeLabel();
    clearRows();
    rows_.clear();
    if (machineList_.contains(raceId)) {
        showMachines();
    } else {
        showLoading("FINDING TOURNAMENTS");
        requestMachines();
    }
}

void SlotsTournamentMachineListView::refreshTypeLabel() {
    const auto* type = level();
    const auto panel = need(*mainWidget, "type");
    const auto name = need<Label>(*panel, "typeName"), number = need<Label>(*panel, "players"),
               caption = need<Label>(*panel, "playersCaption"),
               description = need<Label>(*panel, "description");
    name->setText((type ? type->raceName : "") + I18N(":"));
    number->setText(std::to_string(type ? type->playerCount : 0));
    caption->setText(I18N("players") + ".");
    description->setText(type ? type->description : "");
    const bool hasPlayers = type && type->playerCount > 0;
    number->setVisible(hasPlayers);
    caption->setVisible(hasPlayers);
    constexpr float GAP = 10;
    float x = name->position().x + name->size().width + GAP;
    for (const auto& label : {number, caption, description}) {
        if (!label->visible()) continue;
        label->setX(x);
        x += label->size().width + GAP;
    }
}

// Where the last places win too, nobody gets there by not playing.
void SlotsTournamentMachineListView::showQualifyingTip(bool isTip) {
    if (!mainWidget) return;
    isTipShown_ = isTip && level() && level()->raceType == SLOTS_TOURNAMENT_TYPE_DURABLE_FL;
    refreshTypeLabel();
    if (!isTipShown_) return;
    const auto panel = need(*mainWidget, "type");
    for (const char* name : {"players", "playersCaption"}) need(*panel, name)->setVisible(false);
    const auto tip = need<Label>(*panel, "description");
    const auto name = need<Label>(*panel, "typeName");
    tip->setText(
        fill(I18N("Require at least %d spins to qualify!"), {std::int64_t{level()->qualifyingSpins}}));
    tip->setX(name->position().x + name->size().width + 10);
}

// ---- machines --------------------------------------------------------------------------------------------

// One request at a time: the answer does not say to which kind it belongs.
void SlotsTournamentMachineListView::requestMachines() {
    if (askedRace_ || machineList_.contains(raceId_)) return;
    askedRace_ = raceId_;
    SlotsCommand().getRaceLevelMachineList(raceId_);
}

void SlotsTournamentMachineListView::receiveMachines(const std::vector<TournamentMachine>& machines) {
    machineList_.try_emplace(askedRace_.value_or(raceId_), machines);
    askedRace_.reset();
    requestMachines();
    showMachines();
}

void SlotsTournamentMachineListView::showMachines() {
    const auto found = machineList_.find(raceId_);
    if (found == machineList_.end()) return;
    hideLoading();
    const double percent = list->percent();
    clearRows();
    rows_.clear();
    for (const TournamentMachine& item : found->second) {
        if (isTimeLimit()) {
            addLevelRow(item);
        } else {
            addMachineRow(item);
        }
    }
    list->jumpToPercent(percent);
}

void SlotsTournamentMachineListView::addMachineRow(const TournamentMachine& item) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoById(item.machineId);
    if (!machine || !machine->canPlay) return;
    const std::size_t number = rows_.size();
    const auto node = addPoster("Slots_tournament_card", [this, number] { onTapMachine(number); });
    node->setName("race_" + machine->machineName);
    const auto holding = node->add(create<Node>());
    node->onTouch([this, number, timer = holding.get()](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Moved) return;
        timer->stopActions();
        if (touch.phase != TouchPhase::Began) return;
        wasHeld_ = false;
        timer->run(act::sequence({act::delay(HOLD), act::call([this, number] { onHoldMachine(number); })}));
    });
    Row row{item, machine->machineName, {}, {}};
    const auto picture = dressPoster(*node, *machine, raceColor(raceId_));
    describe(*node, I18N("PRIZE POOL"), item);
    row.lock = picture->add(create<Sprite>("slots_lock.png"), 5);
    row.lock->setScale(0.7F);
    row.lock->setPosition(22, picture->size().height - 26);  // clear of the name
    row.progress = picture->add(host::SmallLoadingProgressWidget::create(), 5);
    row.progress->setSize(picture->size());
    row.progress->onTap([this, number] { onTapMachine(number); });
    if (item.isPlay) addInGameMark(*node, item.racePlayCount.value_or(0));
    refreshSkin(row, 0);
    rows_.push_back(std::move(row));
}

void SlotsTournamentMachineListView::addInGameMark(Node& node, int games) {
    const auto mark = node.add(create<Sprite>("Slots_tournament_icon_ingame.png"), 5);
    mark->setPosition(node.size().width - 34, node.size().height - 30);
    if (games <= 0) return;
    const auto count = mark->add(create<Label>(std::to_string(games), GLOBAL_FONT_NAME_IOS(), 22));
    count->setColor(GOLD);
    count->setPosition(mark->size().width, mark->size().height);
}

void SlotsTournamentMachineListView::describe(Node& node, const std::string& caption,
                                              const TournamentMachine& item) const {
    const int players = level() ? level()->playerCount : USUAL_PLAYERS;
    const float middle = node.size().width / 2;
    const std::string sign = isTimeLimit() ? "cup" : "sign" + std::to_string(raceId_);
    node.add(create<Sprite>("Slots_tournament_" + sign + ".png"))->setPosition(44, 146);
    writeOn(node, caption, {middle + 34, 176}, 20, PALE);
    node.add(prizeNumber(std::llround(prizePool(item, players)), 152, 0.66F))->setPosition(middle + 34, 142);

    const auto entry = node.add(create<Sprite>("Slots_tournament_btn.png"));
    entry->setPosition(middle, 58);
    describeEntry(*entry, item);

    const auto clock = node.add(create<Sprite>("Slots_tournament_sign4.png"));
    clock->setScale(0.34F);
    clock->setPosition(middle - 36, 102);
    writeOn(node, raceLengthText(item.raceDuration), {middle + 10, 102}, 20, WHITE);
}

// What it costs, unless he can go on with a game that is paid.
void SlotsTournamentMachineListView::describeEntry(Node& entry, const TournamentMachine& item) {
    const Point middle = entry.size().center() + Point{0, 2};
    if (item.isUnfinished) {
        writeOn(entry, I18N("CONTINUE"), middle, 27, WHITE)->setOutline(INK, 2.5F);
        return;
    }
    const auto coin = entry.add(create<Sprite>("Slots_tournament_chip_icon.png"));
    coin->setScale(0.8F);
    coin->setPosition(middle - Point{74, 0});
    writeOn(entry, GameUtil::formatNumberWithFormat(item.raceCost), middle + Point{16, 0}, 30, WHITE)
        ->setOutline(INK, 2.5F);
}

void SlotsTournamentMachineListView::addLevelRow(const TournamentMachine& item) {
    const std::string level = std::to_string(item.machineId + 1);
    const auto node = addPoster("Slots_tournament_level" + level, [this, item] { enterLevel(item); });
    node->setName("level" + level);
    node->setCostly(true);
    describe(*node, timeLimitLevel(item.machineId).machineShowName, item);
}

// ---- into a tournament -----------------------------------------------------------------------------------

void SlotsTournamentMachineListView::onTapMachine(std::size_t number) {
    if (number >= rows_.size() || wasHeld_) return;
    Row& row = rows_[number];
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(row.machineName);
    if (!machine) return;
    if (!gameData().isUnlocked(*machine)) {
        add(create<SlotsUnlockView>(row.machineName), SlotsWidgetZIndex::AlertWidget);
        return;
    }
    if (gameData().checkSlotsSkinDownloadState(row.machineName) != SlotsGameDataManager::SkinState::Ready) {
        post(SlotsTournamentTouchMessage{row.machine.machineId});  // the lobby below fetches it
        refreshSkin(row, 0);
        return;
    }
    add(create<SlotsTournamentBeginView>(row.machine, raceId_), SlotsWidgetZIndex::AlertWidget);
}

void SlotsTournamentMachineListView::onHoldMachine(std::size_t number) {
    wasHeld_ = true;
    if (number >= rows_.size()) return;
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(rows_[number].machineName);
    if (machine && !machine->isBuiltIn() && gameData().isUnlocked(*machine) &&
        gameData().isSkinReady(*machine))
        post(SlotsTournamentLongThouchMessage{rows_[number].machine.machineId});
}

// These games begin at once, in a room of their own.
void SlotsTournamentMachineListView::enterLevel(const TournamentMachine& item) {
    const bool isPaid = item.isPlay;
    if (!isPaid && gameData().getChips() < item.raceCost) {
        add(create<SlotsChipNeeded>(gameData().getChips(), item.raceCost), SlotsWidgetZIndex::AlertWidget);
        return;
    }
    SceneArgs room;
    room.machineName = SLOTS_TOURNAMENT_MODULE_NAME;
    room.tournament = tournamentOn(item, *level());
    room.tournament->raceId = item.machineId + 1;
    GameUtil::replaceScene("SlotsGameScene", room);
}

// ---- what changes while the page is open -----------------------------------------------------------------

void SlotsTournamentMachineListView::refreshSkin(Row& row, int percent) {
    using State = SlotsGameDataManager::SkinState;
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(row.machineName);
    const bool isLocked = !machine || !gameData().isUnlocked(*machine);
    const State skin = gameData().checkSlotsSkinDownloadState(row.machineName);
    const bool isComing = !isLocked && (skin == State::Downloading || skin == State::Waiting);
    row.progress->setVisible(isComing);
    row.progress->setProgress(skin == State::Downloading ? percent : 0);
    row.lock->setVisible(isLocked || skin == State::NotDownloaded);
    row.lock->setPicture(isLocked ? "slots_lock.png" : "slots_lock_open.png");
}

// The server knows which games go on; the rows stay until it has told.
void SlotsTournamentMachineListView::onTournamentEnd(const std::string& raceName) {
    for (const auto& type : gameData().tournamentLevelList)
        if (type.raceName == raceName) machineList_.erase(type.raceId);
    requestMachines();
}

}  // namespace slots
