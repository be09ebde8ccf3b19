/*
 * Builds the prompts and short messages of a table. Each init() lays out a background picture with
 * its texts, and addButton() supplies the buttons where there are any. The button handlers capture
 * their widget and either remove it, run a handler of the owner, or first open another view and
 * then remove the widget. The timed message has no buttons and removes itself at the end of its
 * animation.
 */
#include "Common/Widget/Table/TableTips.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/view/GameHallNewFreeSpinWidget.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

constexpr std::uint8_t OVERLAY_OPACITY = 180;
constexpr float FONT_SIZE = 25;

constexpr const char* GREEN_BUTTON = "Common/PromptView/prompt_btn_invite";
constexpr const char* RED_BUTTON = "Common/PromptView/prompt_btn_remove";

// The title is both the node's name and the key of the translated text, so changing it affects
// both. The picture is a path without its ending, because the two file names are formed from it.
// The text may be 30 narrower than the button, which is 190 at the default size.
Ref<Button> addButton(Node& parent, const std::string& title, Point place, const std::string& picture,
                      std::function<void()> onTap, Size size = {220, 68}) {
    const auto button = parent.add(create<Button>(picture + ".png", picture + "_on.png"));
    button->setSize(size);
    button->setName(title);
    button->setTitle(I18N(title), FONT_SIZE);
    button->title()->setFont(GLOBAL_FONT_NAME_IOS());
    button->title()->setMaxWidth(size.width - 30);
    button->setPosition(place);
    button->onTap(std::move(onTap));
    return button;
}

}  // namespace

void ExitWidget::init() {
    coverScreen(*this);
    constexpr float SLICE_MARGIN = 80;
    const auto box = add(create<Sprite>("Common/PromptView/prompt_view_bg2.png"));
    box->setSlice(SLICE_MARGIN, SLICE_MARGIN, SLICE_MARGIN, SLICE_MARGIN);
    box->setSize({700, 420});
    box->setPosition(size().center());
    const auto text = box->add(create<Label>(I18N(content_), GLOBAL_FONT_NAME_IOS(), 28.F));
    text->setMaxWidth(600);
    text->setPosition(box->size().center() + Point{0, 45});
    addButton(*box, "SURE", box->size().center() + Point{-150, -120}, RED_BUTTON, [this] {
        // The handler runs while the dialog still exists, and the dialog is removed afterwards.
        // With an empty handler, SURE does the same as CANCEL.
        if (const auto confirmed = okDelegate_) confirmed();
        remove();
    });
    addButton(*box, "CANCEL", box->size().center() + Point{150, -120}, GREEN_BUTTON, [this] { remove(); });
    onBackKey(*this, [this] { remove(); });
}

void DailyBonusTips::init() {
    coverScreen(*this);
    const auto box = add(create<Sprite>("Common/dailybonusTips_bg.png"));
    box->setPosition(size().center());
    addTexts(*box);
    const Point middle = box->size().center();
    constexpr Color LAVENDER{179, 167, 254};
    constexpr Size SMALL_BUTTON_SIZE{138, 50};
    const char* picture = "Common/common_button_rect";
    addButton(
        *box, "OK", {middle.x - 130, 150}, picture, [this] { onDailyBonus(); }, SMALL_BUTTON_SIZE)
        ->title()
        ->setColor(LAVENDER);
    addButton(
        *box, "LATER", {middle.x + 130, 150}, picture, [this] { onShop(); }, SMALL_BUTTON_SIZE)
        ->title()
        ->setColor(LAVENDER);
}

void DailyBonusTips::addTexts(Node& box) {
    constexpr Color GOLD{255, 181, 0};
    constexpr float FIRST_LINE_Y = 250;
    const int spins = host::SessionManager::sharedManager().getLuckySpinCount();
    const auto number =
        box.add(create<Label>(GameUtil::getFormatChips(spins), GLOBAL_FONT_NAME_IOS(), FONT_SIZE));
    // The space is added outside the translated text, so translations need not begin with one.
    const auto rest = box.add(
        create<Label>(" " + I18N("Zarvik wheel still available!"), GLOBAL_FONT_NAME_IOS(), FONT_SIZE));
    number->setColor(GOLD);
    // The line consists of two labels because only the number is gold. Their widths are added to
    // centre them as one: in a box of 700 with widths of 40 and 360, the number starts at 150 and
    // the rest at 190.
    const float left = (box.size().width - number->size().width - rest->size().width) / 2;
    number->setAnchor(0, 0.5F);
    number->setPosition(left, FIRST_LINE_Y);
    rest->setAnchor(0, 0.5F);
    rest->setPosition(left + number->size().width, FIRST_LINE_Y);
    const auto second = box.add(
        create<Label>(I18N("Please try Free Spins for Free Chips!"), GLOBAL_FONT_NAME_IOS(), FONT_SIZE));
    second->setMaxWidth(600);
    second->setPosition(box.size().width / 2, FIRST_LINE_Y - 35);
}

void DailyBonusTips::onDailyBonus() {
    host::ModalViewManager::sharedInstance().showWidget(host::GameHallNewFreeSpinWidget::create());
    remove();
}

// Runs for the LATER button, which leads to the store. A player with 9 gems sees the gems tab, one
// with 10 sees the chips tab. Without player information the chips tab is opened too.
void DailyBonusTips::onShop() {
    constexpr std::int64_t MIN_GEMS = 10;
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    const bool needsGems = player && player->getDiamondCount() < MIN_GEMS;
    host::ScriptProxy::displayStoreView(needsGems ? host::StoreTab::GEMS : host::StoreTab::CHIPS,
                                        needsGems ? "GemsNotEnough" : "ChipsNotEnough");
    remove();
}

void WatchTipWidget::init() {
    // The origin of this widget lies in the middle of the screen, so the overlay is moved back by
    // half a screen. On a screen of 1000 by 600 that is (-500, -300).
    addDimOverlay(*this, OVERLAY_OPACITY)->setPosition(Point{} - screenSize().center());
    const auto box = add(create<Sprite>("Common/common_popup_background_small.png"));
    const auto text =
        add(create<Label>(I18N("You've been quiet for a while.\nyou will be auto-switched to\nwatch mode."),
                          GLOBAL_FONT_NAME_IOS(), FONT_SIZE));
    // The label gets the size of the background, so the offset of 90 and -55 acts as the left and
    // top margin of the text.
    text->setBox(box->size(), Align::Left, VerticalAlign::Top);
    text->setPosition(90, -55);
    addChoice("WATCH", -120, args_.okDelegate);
    addChoice(args_.isChangeTable ? "CHANGETABLE" : "CONTINUE", 120, args_.cancelDelegate);
}

void WatchTipWidget::addChoice(const std::string& text, float x, const std::function<void()>& handler) {
    // The lambda keeps its own copy of the handler, as the parameter is only a reference. Without
    // a handler the button removes the prompt, so that it cannot be left without a way to close.
    addButton(*this, text, {x, -67}, GREEN_BUTTON, [this, handler] {
        handler ? handler() : remove();
    })->setPictures("Common/common_button_short_normal.png", "Common/common_button_short_on.png");
}

void CommonTipWidget::init() {
    constexpr Size BOX_SIZE{400, 100};
    constexpr float MARGIN = 30;
    const auto box = add(create<Sprite>("Common/bg_loadingmask.png"));
    box->setSlice(30, 30, 30, 30);
    box->setSize(BOX_SIZE);
    box->setPosition(screenSize().center());
    const auto text = box->add(create<Label>(text_, "Helvetica Neue LT std-Medium", 30.F));
    // The margin covers both sides together, so a line may be 370 wide.
    text->setMaxWidth(BOX_SIZE.width - MARGIN);
    text->setPosition(box->size().center());
    box->setScale(0.2F);
    // The box grows, waits for seconds_ and shrinks again. With the default of 2.2 this takes 2.8
    // seconds in total. The removal must stay the last step, since it ends the widget that runs
    // the animation.
    box->run(act::sequence({act::scaleTo(0.3, 1), act::delay(seconds_), act::scaleTo(0.3, 0.1F),
                            act::call([this] { remove(); })}));
}

}  // namespace slots
