#include "Slots/App/Theme/View/Hall/SlotsThemeVipEntranceItem.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"
#include "host/widget/HallArt.h"

namespace slots {
namespace {

const char* badgeOf(int tier) {
    return tier > 1 ? "slotsTheme_vip_silver.png" : "slotsTheme_vip_bronze.png";
}

}  // namespace

void SlotsThemeVipEntranceItem::init() {
    SlotsThemeEntranceItem::init();
    listen<host::UserVipExchangeCallbackMessage>(host::events(), [this](const auto&) {
        refreshState();
        if (isUnlock()) SendUnlock();
    });
}

bool SlotsThemeVipEntranceItem::isComingSoon() const {
    return machine_.id < 0;
}

void SlotsThemeVipEntranceItem::addPictures() {
    if (isComingSoon()) {
        addPicture("slotsThemeVipComingSoon.png", {}, PLATE);
        return addComingSoon(language() == LANGUAGETYPE::SPANISH ? 40 : 30, 34, 270);
    }
    const ThemeEntranceLook& look = world_.UIConfig.CommonConfig;
    plate_ = addPicture(look.backgroundImage, {}, PLATE);
    if (machine_.themeBackground)
        frame_ = addPicture(machine_.themeBackground->image, machine_.themeBackground->pos, SPARKS);
    picture_ = addPicture(machine_.themeImage.image, machine_.themeImage.pos, PICTURE);
    title_ = addPicture(machine_.themeLabel.image, machine_.themeLabel.pos, TITLE);
    button_ = addPicture(look.blueButton, {0, -90}, BUTTON);
    button_->setName(machine_.name);
    addTouchArea(*button_);
    badge_ = addPicture(look.downloadImage, {0, -100}, LOCK);
    lock_ = addPicture(look.lockImage, {0, -120}, LOCK_TEXT);

    std::string text = I18N("Must be %s to Unlock");
    if (const auto at = text.find("%s"); at != std::string::npos)
        text.replace(at, 2, host::vipTierName(machine_.minLevel));
    tier_ = add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), 24.0F), TITLE);
    tier_->setPosition(0, -215);
}

bool SlotsThemeVipEntranceItem::isUnlock() const {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return !isComingSoon() && player && player->getVipLevel() >= machine_.minLevel;
}

// Does nothing: the tier unlocks the machine, not the level, and setState() shows lock and download together.
void SlotsThemeVipEntranceItem::showLock() {}

void SlotsThemeVipEntranceItem::setState(DownloadState state) {
    if (isComingSoon()) return;
    const ThemeEntranceLook& look = world_.UIConfig.CommonConfig;
    const bool isOpen = isUnlock();
    const bool isReady = isOpen && state == DownloadState::Normal;
    const auto show = [isOpen](const Ref<Sprite>& sprite, const ThemePicture& picture) {
        sprite->setPicture(isOpen ? picture.image : picture.imageGray);
    };
    plate_->setPicture(isOpen ? look.backgroundImage : look.backgroundImageGray);
    lock_->setPicture(isOpen ? look.lockImage : look.lockImageGray);
    if (frame_) show(frame_, *machine_.themeBackground);
    show(picture_, machine_.themeImage);
    show(title_, machine_.themeLabel);
    button_->setPicture(isReady ? look.purpleButton : look.blueButton);
    button_->setTouchEnabled(isOpen);
    badge_->setPicture(isReady ? badgeOf(machine_.minLevel) : look.downloadImage);
    tier_->setVisible(!isOpen);
}

}  // namespace slots
