#include "Slots/App/Theme/View/Hall/SlotsThemeEntranceItem.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/SmallHall/SlotsJackpotTitle.h"
#include "Slots/App/View/SmallHall/SlotsSkinDialogs.h"
#include "host/view/RXPromptView.h"

namespace slots {

SlotsThemeEntranceItem::SlotsThemeEntranceItem(const SlotsThemeWorldConfig& world,
                                               const SlotsThemeMachine& machine)
    : ThemePackItem(machine.name), world_(world), machine_(machine) {}

void SlotsThemeEntranceItem::init() {
    ThemePackItem::init();
    addPictures();
    addExternInfoView();
    showLock();
    refreshState();
    listen<GetUserLevel>(app().notificationCenter, [this](const auto&) {
        showLock();
        updateLanterns();
    });
}

void SlotsThemeEntranceItem::addPictures() {
    initBackground();
    initTheme();
    addEntranceView();
}

void SlotsThemeEntranceItem::initBackground() {
    const ThemeEntranceLook& look = world_.UIConfig.CommonConfig;
    addPicture(look.backgroundImage, {0, world_.plateY}, PLATE);
    for (const ThemeSwitchPicture& lantern : look.chinaImage)
        lanterns_.push_back(addPicture(lantern.imageOff, lantern.pos, LANTERNS));
}

void SlotsThemeEntranceItem::initTheme() {
    addPicture(machine_.themeImage.image, machine_.themeImage.pos, PICTURE);
    addPicture(machine_.themeLabel.image, machine_.themeLabel.pos, TITLE);
}

void SlotsThemeEntranceItem::addEntranceView() {
    const ThemeEntranceLook& look = world_.UIConfig.CommonConfig;
    button_ = addPicture(look.entranceButton.image, look.entranceButton.pos, BUTTON);
    entranceBackground_ =
        addPicture(look.entranceBackground.imageOff, look.entranceBackground.pos, ENTRANCE_BACKGROUND);
    entranceBackground_->setName(machine_.name);
    addTouchArea(*button_);
    addTouchArea(*entranceBackground_);

    badge_ = addPicture(look.entranceLevelImage.image, look.entranceLevelImage.pos, LOCK);
    level_ = add(create<BitmapLabel>("SlotsTheme/font/slotsTheme_level_font.fnt"), LOCK_TEXT);
    level_->setPosition(look.levelLabelPos);
    level_->setText(std::to_string(unlockLevel()));
}

void SlotsThemeEntranceItem::addExternInfoView() {
    if (!machine_.jackpot) return;
    const bool hasThree = info() && info()->hasThreeJackpots();
    using Layout = SlotsJackpotTitle::Layout;
    jackpots_ = add(create<SlotsJackpotTitle>(hasThree ? Layout::Three : Layout::One), JACKPOTS);
    jackpots_->setPosition(*machine_.jackpot);
    jackpots_->setScale(hasThree ? 1.2F : 1.4F);
    for (const ThemePicture& extra : machine_.externImageList) addPicture(extra.image, extra.pos, PICTURE);
}

// ---- state -----------------------------------------------------------------------------------------------

const SlotsMachineInfo* SlotsThemeEntranceItem::info() const {
    return gameData().getMachineInfoById(machine_.id);
}

int SlotsThemeEntranceItem::unlockLevel() const {
    return SlotsThemeGameManager::unlockLevel(themeGame().getCurrentWorldId(), machine_);
}

// Whether the player's level opens the entrance.
bool SlotsThemeEntranceItem::isShownUnlocked() const {
    return themeGame().getCurrentLevel() >= unlockLevel();
}

bool SlotsThemeEntranceItem::isUnlock() const {
    const int level = themeGame().getCurrentLevel();
    return level > 0 && level >= unlockLevel();
}

void SlotsThemeEntranceItem::showLock() {
    const bool isOpen = isShownUnlocked();
    const ThemeSwitchPicture& background = world_.UIConfig.CommonConfig.entranceBackground;
    button_->setVisible(isOpen);
    button_->setTouchEnabled(isOpen);
    entranceBackground_->setPicture(isOpen ? background.imageOn : background.imageOff);
    entranceBackground_->setTouchEnabled(isOpen);
    badge_->setVisible(!isOpen);
    level_->setVisible(!isOpen);
}

void SlotsThemeEntranceItem::updateLanterns() {
    for (std::size_t i = 0; i < lanterns_.size(); ++i) {
        const ThemeSwitchPicture& lantern = world_.UIConfig.CommonConfig.chinaImage[i];
        lanterns_[i]->setPicture(isShownUnlocked() ? lantern.imageOn : lantern.imageOff);
    }
}

void SlotsThemeEntranceItem::refreshState() {
    const SlotsMachineInfo* machine = info();
    if (!machine || !isUnlock()) return setState(DownloadState::NotDownloaded);
    SendUnlockCommand();
    const DownloadState state = packState(machine->machineVersion);
    if (state == DownloadState::Downloading) ShowLoading(0);
    setState(state);
}

// Makes the server report the machine as unlocked, if it hasn't yet.
void SlotsThemeEntranceItem::SendUnlockCommand() const {
    if (const SlotsMachineInfo* machine = info(); machine && !machine->isUnlock) SendUnlock();
}

void SlotsThemeEntranceItem::SendUnlock() const {
    if (const SlotsMachineInfo* machine = info())
        SlotsCommand().UnlockMachine(machine->machineId, themeGame().gameConfig.channel);
}

// ---- presses ---------------------------------------------------------------------------------------------

void SlotsThemeEntranceItem::addTouchArea(Node& part) {
    handlePresses(
        part, [this] { onBannerClicked(); }, [this] { onLongTouch(); });
}

void SlotsThemeEntranceItem::onBannerClicked() {
    const SlotsMachineInfo* machine = info();
    if (!machine || !isUnlock()) return;
    SendUnlockCommand();
    switch (packState(machine->machineVersion)) {
        case DownloadState::NotDownloaded:
            gameData().downloadSkin(*machine);
            ShowLoading(0);
            break;
        case DownloadState::Downloading:
            host::RXPromptView::show(I18N("It's on the way! Have fun playing other games in the meantime."),
                                     host::RXPromptView::UNHAPPY);
            break;
        case DownloadState::Normal:
            SceneArgs room;
            room.machineName = machine->machineName;
            GameUtil::replaceScene("SlotsGameScene", room);
            showEnteringOverlay();
            break;
    }
}

void SlotsThemeEntranceItem::onLongTouch() {
    const SlotsMachineInfo* machine = info();
    if (!machine || machine->machineName == themeGame().gameConfig.defaultMachine) return;
    if (packState(machine->machineVersion) != DownloadState::Normal) return;
    confirmRemoveSkin(*machine, guarded(this, [](SlotsThemeEntranceItem& item) { item.refreshState(); }));
}

void SlotsThemeEntranceItem::refreshJackpotValue(const SlotsMachineJackpot& jackpot) {
    if (jackpots_) jackpots_->show(jackpot);
}

}  // namespace slots
