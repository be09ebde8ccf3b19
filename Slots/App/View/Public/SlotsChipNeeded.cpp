#include "Slots/App/View/Public/SlotsChipNeeded.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Edition.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"

namespace slots {

void SlotsChipNeeded::loadUI() {
    sheet_ = ScopedSpriteSheet("Slots/SlotsCommon/SlotsCommon.plist");
    const ScopedLocalizedPictures localized;
    setSize(screenSize());
    addDimOverlay(*this, 150);
    PushedWidget::loadUI();
    onBackKey(*this, [this] { closeView(); });
    listen<host::BankruptBonusCallbackMessage>(host::events(), [this](const auto& help) {
        if (help.isGet) closeView();  // closes when the player gets a bonus, which has its own page
    });
    fillTexts();
    if (const auto background = mainWidget->findByName("background")) {
        const auto title = background->add(create<Sprite>("SlotsTournament_chips_needed.png"));
        title->setPosition(background->size().center() + Point{0, 186});
    }
    need<Button>(*mainWidget, "getChips")->onTap([this] { onGetChips(); });
    need<Button>(*mainWidget, "close")->onTap([this] { closeView(); });
}

void SlotsChipNeeded::fillTexts() {
    const auto write = [this](const char* name, const std::string& text) {
        const auto label = mainWidget->find<Label>(name);
        if (label) label->setText(text);
        return label;
    };
    const auto message = write("message", I18N("You don't have enough chips."));
    if (message && language() == LANGUAGETYPE::FRENCH) message->setFontSize(20);
    write("yourChipsCaption", I18N("YOUR CHIPS") + I18N(":"));
    write("neededCaption", I18N("CHIPS NEEDED") + I18N(":"));
    write("yourChips", "$" + GameUtil::formatNumberWithFormat(myChips_));
    write("neededChips", "$" + GameUtil::formatNumberWithFormat(needChips_));
    const auto title = write("getChipsText", I18N("GET CHIPS"));
    if (title && language() == LANGUAGETYPE::SPANISH) title->setFontSize(22);
}

// Opens the store for chips, or for gems if the game has them and the player has hardly any.
void SlotsChipNeeded::onGetChips() {
    constexpr std::int64_t MIN_GEMS = 10;
    closeView();
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (edition().hasGems() && player && player->getDiamondCount() < MIN_GEMS) {
        host::ScriptProxy::displayStoreView(host::StoreTab::GEMS, "GemsNotEnough");
    } else {
        host::ScriptProxy::displayStoreView(host::StoreTab::CHIPS, "ChipsNotEnough");
    }
}

}  // namespace slots
