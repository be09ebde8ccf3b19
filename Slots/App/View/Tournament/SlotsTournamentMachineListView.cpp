#include "Slots/App/View/Tournament/SlotsTournamentMachineListView.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Public/SlotsUnlockView.h"
#include "Slots/App/View/SmallHall/SlotsSkinDialogs.h"
#include "Slots/App/View/Tournament/PrizePreview.h"
#include "Slots/App/View/Tournament/SlotsTournamentBeginView.h"
#include "Slots/App/View/Tournament/SlotsTournamentHistoryView.h"
#include "engine/widgets/ScrollView.h"
#include "host/HostEvents.h"
#include "host/widget/HallTopBarWidget.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {

constexpr int TAB_COUNT = 3;  // kinds of tournaments that have a tab
constexpr int DEFAULT_PLAYER_COUNT = 6;
constexpr double TIP_SECONDS = 5;
constexpr float COST_X = 0.56F, PRIZE_X = 0.78F;  // columns, below their titles, as shares of the width

using SkinState = SlotsGameDataManager::SkinState;

bool isLocked(const std::string& machineName) {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName);
    return !machine || !gameData().isUnlocked(*machine);
}

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsTournamentMachineListView::init() {
    raceId_ = std::abs(raceId_);  // negative ids are accepted for tournaments with a time limit
    SlotsTournamentPage::init();
    auto& hub = app().notificationCenter;
    listen<SlotsTournamentLevelMachinesMessage>(
        hub, [this](const auto& response) { refreshMachineList(response.machineList); });
    listen<SlotsMachineUnlockMessage>(
        hub, [this](const auto& message) { receiveUnlockMessage(message.para.machineId); });
    listen<GoToRefreshSlotsItemMsg>(hub,
                                    [this](const auto& skin) { refreshMachineItemForDownLoadSkin(skin); });
    listen<host::SlotsNewTournamentEndMessage>(
        host::events(), [this](const auto& end) { receiveSlotsTournamentEnd(end.machineId, end.name); });
    onBackKey(*this, [this] { onBack(); });
    onPressTypeBtn(raceId_);
}

void SlotsTournamentMachineListView::loadUI() {
    SlotsTournamentPage::loadUI();
    topBar->setIsShowChipsOnly(false);
    topBar->setLogo("Slots/tournament/Slots_tournament_trophy.png");
    createList(*need(*mainWidget, "machines"));
    for (int race = 1; race <= TAB_COUNT; ++race)
        need<Button>(*mainWidget, "tab" + std::to_string(race))->onTap([this, race] {
            onPressTypeBtn(race);
        });
    need<Button>(*mainWidget, "history")->onTap([this] { onOpenHistoryView(); });
}

void SlotsTournamentMachineListView::onOpenHistoryView() {
    add(create<SlotsTournamentHistoryView>(), SlotsWidgetZIndex::AlertWidget);
}

// ---- kinds of tournaments --------------------------------------------------------------------------------

const SlotsTournamentLevelInfo* SlotsTournamentMachineListView::level() const {
    return gameData().getTournamentLevelInfo(raceId_);
}

bool SlotsTournamentMachineListView::isTimeLimit() const {
    return level() && level()->raceType == SLOTS_TOURNAMENT_TYPE_TIMELIMIT;
}

void SlotsTournamentMachineListView::onPressTypeBtn(Id raceId) {
    raceId_ = raceId;
    for (int race = 1; race <= TAB_COUNT; ++race) {
        const std::string tab = "Slots_tournament_tab" + std::to_string(race);
        need<Button>(*mainWidget, "tab" + std::to_string(race))
            ->setPictures(tab + (race == raceId ? ".png" : "_dark.png"), tab + "_on.png");
    }
    refreshTypeLabel();
    updateHiloTips();
    clearRows();
    rows_.clear();
    if (machineList_.contains(raceId)) {
        showMachines();
    } else {
        showLoading("FINDING TOURNAMENTS");
        requestedRaceId_ = raceId;
        SlotsCommand().getRaceLevelMachineList(raceId);
    }
}

void SlotsTournamentMachineListView::refreshTypeLabel() {
    const auto* type = level();
    const auto panel = need(*mainWidget, "type");
    const auto name = need<Label>(*panel, "typeName"), number = need<Label>(*panel, "players"),
               caption = need<Label>(*panel, "playersCaption"),
               description = need<Label>(*panel, "description");
    name->setText((type ? type->raceName : "") + I18N(":"));
    number->setFontSize(35);
    number->setText(std::to_string(type ? type->playerCount : 0));
    caption->setText(I18N("players") + ", ");
    description->setText(type ? descriptionOf(*type) : "");
    const bool hasPlayers = type && type->playerCount > 0;
    number->setVisible(hasPlayers);
    caption->setVisible(hasPlayers);
    description->setVisible(true);
    constexpr float GAP = 10;
    float x = name->position().x + name->size().width + GAP;
    for (const auto& label : {number, caption, description}) {
        if (!label->visible()) continue;
        label->setX(x);
        x += label->size().width + GAP;
    }
}

// Alternates the label with a tip in tournaments where the last ranks win too: the tip says that a player
// can't win them without playing.
void SlotsTournamentMachineListView::updateHiloTips() {
    const auto panel = need(*mainWidget, "type");
    panel->stopActions();
    if (!level() || level()->raceType != SLOTS_TOURNAMENT_TYPE_DURABLE_FL) return;
    panel->run(
        act::forever(act::sequence({act::call([this] { setHiloTips(); }), act::delay(TIP_SECONDS),
                                    act::call([this] { refreshTypeLabel(); }), act::delay(TIP_SECONDS)})));
}

void SlotsTournamentMachineListView::setHiloTips() {
    const auto panel = need(*mainWidget, "type");
    const auto tip = need<Label>(*panel, "players");
    tip->setFontSize(25);
    tip->setText(I18N("Require at least 10 spins to qualify!"));
    for (const char* name : {"playersCaption", "description"}) need(*panel, name)->setVisible(false);
}

// ---- machines --------------------------------------------------------------------------------------------

void SlotsTournamentMachineListView::refreshMachineList(const std::vector<TournamentMachine>& machines) {
    machineList_.try_emplace(requestedRaceId_, machines);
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
            addOldMachineItem(item);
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
    const auto open = [this, number] { onPlayNewTournament(number); };
    const auto node = addRow(open);
    node->setName("race_" + machine->machineName);
    handlePresses(*node, open, [id = item.machineId] { LongTargetCallback(id); });
    Row row{item, machine->machineName, {}, {}};
    const int players = level() ? level()->playerCount : DEFAULT_PLAYER_COUNT;
    const auto length = addDescription(*node, *machine, item, item.raceCost, prizePool(item, players));
    const auto picture = node->findByName("machine");
    row.lock = picture->add(create<Sprite>("slots_lock.png"), 5);
    row.lock->setScale(0.4F);
    row.lock->setPosition(12, 12);
    row.progress = picture->add(host::SmallLoadingProgressWidget::create(picture->size()), 5);
    row.progress->onTap(open);
    if (item.isPlay) addInGameMark(*length, item.racePlayCount.value_or(0));
    refreshMachineItemForDownload(row, 0);
    rows_.push_back(std::move(row));
}

void SlotsTournamentMachineListView::addInGameMark(Label& length, int games) {
    const auto mark = length.parent()->add(create<Sprite>("Slots_tournament_icon_ingame.png"), 5);
    mark->setPosition(length.position().x + length.size().width + mark->size().width / 2 + 10,
                      length.position().y);
    if (games <= 0) return;
    const auto count = mark->add(create<Label>(std::to_string(games), GLOBAL_FONT_NAME_IOS(), 24));
    count->setColor(YELLOW);
    count->setPosition(mark->size().width, mark->size().height);
}

Ref<Label> SlotsTournamentMachineListView::addDescription(Node& row, const SlotsMachineInfo& machine,
                                                          const TournamentMachine& item, double cost,
                                                          double prize) {
    addMachinePicture(row, machine)->setName("machine");
    addText(row, machine.machineShowName, {.x = 0.19F, .width = 0.3F, .y = 24, .fontSize = 22});
    const auto length = addText(row, tournamentLengthText(item.raceDuration),
                                {.x = 0.19F, .width = 0.1F, .y = -20, .fontSize = 18});
    addText(row, priceText(std::llround(cost)), {.x = COST_X, .width = 0.2F, .color = YELLOW});
    addText(row, priceText(std::llround(prize)), {.x = PRIZE_X, .width = 0.2F, .color = YELLOW});
    return length;
}

void SlotsTournamentMachineListView::addOldMachineItem(const TournamentMachine& item) {
    const auto node = addRow([this] { remove(); });
    node->setName("level" + std::to_string(item.machineId + 1));
    const auto cost = static_cast<double>(item.raceCost);
    addDescription(*node, createTimeLimitLevel(item.machineId), item,
                   cost * (1 + gameData().tournamentFeePercent),
                   cost * (level() ? level()->playerCount : DEFAULT_PLAYER_COUNT));
}

// ---- entering a tournament -------------------------------------------------------------------------------

void SlotsTournamentMachineListView::onPlayNewTournament(std::size_t number) {
    if (number >= rows_.size()) return;
    const Row& row = rows_[number];
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(row.machineName);
    if (!machine || (!row.machine.isPlay && !checkRoomUnlock(*machine))) return;
    // Lets the lobby, which is below this page, download the machine.
    if (gameData().checkSlotsSkinDownloadState(row.machineName) != SkinState::Ready)
        return post(SlotsTournamentTouchMessage{row.machine.machineId});
    add(create<SlotsTournamentBeginView>(row.machine, raceId_), SlotsWidgetZIndex::AlertWidget);
}

bool SlotsTournamentMachineListView::checkRoomUnlock(const SlotsMachineInfo& machine) {
    if (gameData().isUnlocked(machine)) return true;
    add(create<SlotsUnlockView>(machine.machineName), SlotsWidgetZIndex::AlertWidget);
    return false;
}

// Lets the lobby offer to remove the machine's download.
void SlotsTournamentMachineListView::LongTargetCallback(Id machineId) {
    post(SlotsTournamentLongTouchMessage{machineId});
}

// ---- changes while the page is open ----------------------------------------------------------------------

void SlotsTournamentMachineListView::receiveUnlockMessage(Id machineId) {
    for (const Row& row : rows_)
        if (row.machine.machineId == machineId) row.lock->setVisible(false);
}

void SlotsTournamentMachineListView::refreshMachineItemForDownLoadSkin(const GoToRefreshSlotsItemMsg& skin) {
    for (Row& row : rows_)
        if (row.machineName == skin.name) refreshMachineItemForDownload(row, skin.percent);
}

void SlotsTournamentMachineListView::refreshMachineItemForDownload(Row& row, int percent) {
    UpdateMachineLockImage(row);
    UpdateMachineDownloadProcess(row, percent);
}

// Shows a closed lock on locked machines, and an open lock on machines that must be downloaded first.
void SlotsTournamentMachineListView::UpdateMachineLockImage(const Row& row) {
    const bool isMachineLocked = isLocked(row.machineName);
    const bool isMissing =
        gameData().checkSlotsSkinDownloadState(row.machineName) == SkinState::NotDownloaded;
    row.lock->setVisible(isMachineLocked || isMissing);
    row.lock->setPicture(isMachineLocked ? "slots_lock.png" : "slots_lock_open.png");
}

void SlotsTournamentMachineListView::UpdateMachineDownloadProcess(const Row& row, int percent) {
    const SkinState skin = gameData().checkSlotsSkinDownloadState(row.machineName);
    const bool isDownloading = skin == SkinState::Downloading || skin == SkinState::Waiting;
    row.progress->setVisible(isDownloading && !isLocked(row.machineName));
    row.progress->setProgress(skin == SkinState::Downloading ? percent : 0);
}

// Removes one ended game from the machine's row. Other games on the same machine continue.
void SlotsTournamentMachineListView::receiveSlotsTournamentEnd(Id machineId, const std::string& raceName) {
    for (auto& [raceId, machines] : machineList_) {
        const auto* type = gameData().getTournamentLevelInfo(raceId);
        const auto machine = std::ranges::find(machines, machineId, &TournamentMachine::machineId);
        if (!type || type->raceName != raceName || machine == machines.end()) continue;
        machine->racePlayCount = machine->racePlayCount.value_or(1) - 1;
        machine->isPlay = machine->racePlayCount > 0;
    }
    showMachines();
}

}  // namespace slots
