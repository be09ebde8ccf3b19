#include "Slots/App/View/Public/SlotsChipNeeded.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/LocalizedPictures.h"
#include "Common/Widget/Shade.h"
#include "host/platform/ScriptProxy.h"
#include "host/widget/RestUntilReady.h"

namespace slots {
namespace {

enum LayoutTag {
    BACKGROUND = 5,
    MESSAGE = 9,
    MY_CHIPS_CAPTION = 14,
    NEEDED_CAPTION = 16,
    MY_CHIPS = 17,
    NEEDED_CHIPS = 19,
    GET_CHIPS = 20,
    CLOSE = 21,
    GET_CHIPS_TITLE = 79
};

constexpr int CHIPS_TAB = 1;  // of the store

}  // namespace

void SlotsChipNeeded::loadUI() {
    sheet_ = SheetInUse("Slots/SlotsCommon/SlotsCommon.plist");
    const LocalizedPictures localized;
    setSize(screenSize());
    addShade(*this, 150);
    PushedWidget::loadUI();
    onBackKey(*this, [this] { close(); });
    fillTexts();
    if (const auto background = mainWidget->findByTag(BACKGROUND)) {
        const auto title = background->add(create<Sprite>("SlotsTournament_chips_needed.png"));
        title->setPosition(background->size().center() + Point{0, 186});
    }
    const auto getChips = need<Button>(*mainWidget, GET_CHIPS);
    getChips->onTap([this] { onGetChips(); });
    if (const auto title = mainWidget->find<Label>(GET_CHIPS_TITLE))
        host::restWhileEmpty(*getChips, *title, CHIPS_TAB);
    need<Button>(*mainWidget, CLOSE)->onTap([this] { close(); });
}

void SlotsChipNeeded::fillTexts() {
    const auto write = [this](int tag, const std::string& text) {
        const auto label = mainWidget->find<Label>(tag);
        if (label) label->setText(text);
        return label;
    };
    const auto message = write(MESSAGE, I18N("You don't have enough chips."));
    if (message && language() == LANGUAGETYPE::FRENCH) message->setFontSize(20);
    write(MY_CHIPS_CAPTION, I18N("YOUR CHIPS") + I18N(":"));
    write(NEEDED_CAPTION, I18N("CHIPS NEEDED") + I18N(":"));
    write(MY_CHIPS, GameUtil::formatNumberWithFormat(myChips_));
    write(NEEDED_CHIPS, GameUtil::formatNumberWithFormat(needChips_));
    const auto title = write(GET_CHIPS_TITLE, I18N("GET CHIPS"));
    if (title && language() == LANGUAGETYPE::SPANISH) title->setFontSize(22);
}

void SlotsChipNeeded::onGetChips() {
    close();
    host::ScriptProxy::displayStoreView(CHIPS_TAB, "ChipsNotEnough");
}

}  // namespace slots
