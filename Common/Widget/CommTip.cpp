/*
 * Builds a modal alert from the caller's args, filled up from a preset if a tip type is set.
 * init() applies the preset first, because addTexts and addButtons read the finished args_ and
 * know nothing of presets. Taps end in onOk or onExitPressed, which call the caller's handler
 * before the alert is removed.
 */
#include "Common/Widget/CommTip.h"

#include <map>

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "engine/base/Json.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"
#include "host/view/ModalViewManager.h"

namespace slots {

namespace {

constexpr Size BOX_SIZE{800, 440};
constexpr float SLICE_MARGIN = 80;  // edge of the box's picture that is not stretched

// Defaults for one TipType. Both texts are looked up with I18N, so their exact wording, spaces and
// line breaks included, is the key of the translation.
struct Preset {
    const char* content;
    const char* btnText;
    void (*action)();
};

void changeTable() {
    host::ScriptCommand::requestCommand(
        host::GameServiceClientManager::sharedInstance().getCurrentServiceClient(), "play", {});
}

// Does nothing while there is no current service client.
void sitDown() {
    if (const auto client = host::GameServiceClientManager::sharedInstance().getCurrentServiceClient())
        client->sitDown();
}

// The map is built on the first call. at() throws for a type without an entry, so a new TipType
// needs one here.
const Preset& presetOf(TipType type) {
    static const std::map<TipType, Preset> presets{
        {TipType::FULL_SIT,
         {"Oops! No seat available! \nPlease try other rooms!", "CHANGE TABLE", changeTable}},
        {TipType::FULL_CHAT,
         {"Chatting is only for the seated players. \nNo seat available! Please try other rooms!",
          "CHANGE TABLE", changeTable}},
        {TipType::FULL_GIFT,
         {"Gifting is only for the seated players. \nNo seat available! Please try other rooms!",
          "CHANGE TABLE", changeTable}},
        {TipType::WATCH_CHAT, {"Chatting is only for the seated players. ", "SIT DOWN", sitDown}},
        {TipType::WATCH_GIFT, {"Gifting is only for the seated players.", "SIT DOWN", sitDown}},
    };
    return presets.at(type);
}

}  // namespace

void CommTip::show(CommTipArgs args) {
    host::ModalViewManager::sharedInstance().showWidget(create<CommTip>(std::move(args)));
}

void CommTip::init() {
    Panel::init();
    applyPreset();
    // Gives the alert the size of the screen, which size().center() needs below.
    coverScreen(*this);
    const auto box = add(create<Sprite>("Common/PromptView/prompt_view_bg2.png"));
    box->setSlice(SLICE_MARGIN, SLICE_MARGIN, SLICE_MARGIN, SLICE_MARGIN);
    box->setSize(BOX_SIZE);
    box->setPosition(size().center());
    // Both methods place their nodes by box.size(), so the box must have its final size by now.
    addTexts(*box);
    addButtons(*box);
}

// Fills just what the caller left unset. WATCH_CHAT with content "Hi" keeps "Hi" but gets the
// title "Tips", the button "SIT DOWN" and the action sitDown. Without a tip type nothing changes,
// and "Alert" and "OK" come from value_or later.
void CommTip::applyPreset() {
    if (!args_.tipType) return;
    const Preset& preset = presetOf(*args_.tipType);
    if (!args_.title) args_.title = "Tips";
    if (!args_.content) args_.content = preset.content;
    if (!args_.btnText) args_.btnText = preset.btnText;
    if (!args_.okHandler) args_.okHandler = preset.action;
}

void CommTip::addTexts(Node& box) {
    const std::string titleKey = args_.title.value_or("Alert");
    const std::string contentKey = args_.content.value_or("");
    const Point middle = box.size().center();

    // A title set to "" leaves the title out, while an unset one becomes "Alert".
    if (!titleKey.empty()) {
        const auto title = box.add(create<Label>(I18N(titleKey), GLOBAL_FONT_NAME_IOS(), 40.F));
        title->setPosition(middle.x, box.size().height - 75);
    }

    const auto content =
        box.add(create<Label>(contentKey.empty() ? "" : I18N(contentKey), GLOBAL_FONT_NAME_IOS(), 25.F));
    // Compares the key and not the translation, so the alignment is the same in each language.
    content->setBox({620, 250}, titleKey == "Welcome" ? Align::Left : Align::Center);
    content->setPosition(middle.x, middle.y + 15);
}

void CommTip::addButtons(Node& box) {
    const auto close =
        box.add(create<Button>("Common/common_btn_close.png", "Common/common_btn_close_on.png"));
    close->setName("tipClose");
    close->setPosition(box.size().width - 45, box.size().height - 45);
    close->onTap([this] { onExitPressed(); });

    const auto action = box.add(create<Button>(args_.normalImage, args_.pressedImage));
    action->setName("tipOk");
    action->setPosition(box.size().width / 2, 95);
    action->setTitle(I18N(args_.btnText.value_or("OK")), 25);
    action->title()->setFont(GLOBAL_FONT_NAME_IOS());
    action->onTap([this] { onOk(); });
}

// Runs for the close button only; the action button does not call exitHandler.
void CommTip::onExitPressed() {
    if (args_.exitHandler) args_.exitHandler();
    remove();
}

void CommTip::onOk() {
    // Copied before the handler runs, so that args_ is not read after a handler that may have
    // closed the alert.
    const bool keepSelf = args_.keepSelf;
    if (args_.okHandler) args_.okHandler();
    if (!keepSelf) remove();
}

}  // namespace slots
