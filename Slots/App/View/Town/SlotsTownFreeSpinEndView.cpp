/*
 * Shows the result of the free spins around a skeleton with three animations: opening, idle loop
 * and closing. The texts unfold on a timer of their own, while the numbers appear when
 * onAnimationEnd() reports the end of the opening. A tap calls close(), which fades the parts out
 * and plays the closing animation, and the end of that one calls closeWidget().
 */
#include "Slots/App/View/Town/SlotsTownFreeSpinEndView.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = EndPages::all().add<SlotsTownFreeSpinEndView>("SlotsTownFreeSpinEndView");

constexpr const char* OPENING_ANIMATION = "animation";
constexpr const char* IDLE_ANIMATION = "animation1";
constexpr const char* CLOSING_ANIMATION = "animation2";
constexpr Color SHADE{0, 0, 0, 200};

constexpr float MAX_WIN_WIDTH = 430;
constexpr float ROW_Y = -90;  // relative to the screen's centre

// Returns the position of the number between two words, whose length depends on the language.
float countX() {
    switch (language()) {
        case LANGUAGETYPE::ITALIAN:
            return -90;
        case LANGUAGETYPE::FRENCH:
            return -88;
        case LANGUAGETYPE::SPANISH:
            return -72;
        default:
            return -100;
    }
}

}  // namespace

SlotsTownFreeSpinEndView::SlotsTownFreeSpinEndView(SlotsBaseGameView& view, int freeSpinnedCount)
    : SlotsBaseFreeSpinEndWidget(view, freeSpinnedCount) {
    prefetchSkeleton("freespin_end");
}

void SlotsTownFreeSpinEndView::loadPage() {
    shade_ = add(create<Panel>(screenSize(), SHADE));
    shade_->setTouchEnabled(true);
    panel_ = add(create<Panel>(screenSize()));
    loadAnimation();
    addTexts();
    addNumbers();
    panel_->onTap([this] { close(); });
}

void SlotsTownFreeSpinEndView::loadAnimation() {
    skeleton_ = panel_->add(create<Skeleton>(machineResource("Spine/freespin_end")));
    skeleton_->setPosition(screenSize().center());
    // Set before the first play() so that the end of the opening is reported. Without that report
    // the numbers would stay invisible.
    skeleton_->onEnd([this](int, const std::string& animation) { onAnimationEnd(animation); });
    skeleton_->play(OPENING_ANIMATION);
}

void SlotsTownFreeSpinEndView::addTexts() {
    addFoldedText("Slots_freespin_end_title.png", 130);
    addFoldedText("Slots_freespin_end_content_1.png", 80);

    const auto row = panel_->add(create<Panel>(Size{300, 50}));
    row->setAnchor(0.5F, 0.5F);
    row->setPosition(screenSize().center() + Point{0, ROW_Y});
    // close() fades only the row, and its two pictures have to follow.
    row->setCascadeOpacity(true);
    // Added by hand, as addFoldedText() does this just for the sprites it creates.
    texts_.push_back(row);
    const Point middle = row->size().center();
    row->add(create<Sprite>("Slots_freespin_end_content_3.png"))->setPosition(middle - Point{160, 0});
    const auto textAfterCount = row->add(create<Sprite>("Slots_freespin_end_content_2.png"));
    textAfterCount->setAnchor(0, 0.5F);
    textAfterCount->setPosition(middle - Point{60, 0});

    // The button has no handler of its own, as the tap is handled by panel_.
    const auto button = addFoldedText("Slots_freespin_end_btn.png", -170);
    button->add(create<Sprite>("Slots_freespin_end_btn_text.png"))
        ->setPosition(button->size().center() + Point{0, 5});

    // Each text starts with no width, waits a second and unfolds in half a second. The button then
    // pulses between 1 and 1.15 without end. The delay of 0 gives the other texts an action that
    // does nothing in its place.
    for (const auto& text : texts_) {
        text->setScaleX(0);
        const bool isButton = text == button;
        text->run(act::sequence(
            {act::delay(1), act::scaleTo(0.5, 1),
             isButton ? act::forever(act::sequence({act::scaleTo(0.9, 1.15F), act::scaleTo(0.9, 1)}))
                      : act::delay(0)}));
    }
}

// Places the picture y above the screen's centre and adds it to texts_. It must be called before
// the loop in addTexts(), which folds and unfolds what is in that list.
Ref<Sprite> SlotsTownFreeSpinEndView::addFoldedText(const char* picture, float y) {
    const auto text = panel_->add(create<Sprite>(picture));
    text->setPosition(screenSize().center() + Point{0, y});
    text->setCascadeOpacity(true);
    texts_.push_back(text);
    return text;
}

void SlotsTownFreeSpinEndView::addNumbers() {
    using namespace SlotsFreeSpinPageParts;
    count_ = addNumber(*this, numberFont(), std::to_string(freeSpinCount));
    count_->setPosition(screenSize().center() + Point{countX(), ROW_Y});
    count_->setScale(0.5F);
    win_ = addNumber(*this, numberFont(), GameUtil::formatNumberWithFormat(chips));
    win_->setPosition(screenSize().center());
    // Measured with the final amount, as the text grows while it counts up. An amount 860 wide is
    // scaled by 430 / 860 = 0.5, and one 300 wide keeps its size.
    win_->setScale(std::min(1.0F, MAX_WIN_WIDTH / win_->size().width));
    // Emptied once the scale is known. countUp() fills it later.
    win_->setText("");
    for (const auto& number : {count_, win_}) number->setOpacity(0);
}

void SlotsTownFreeSpinEndView::onAnimationEnd(const std::string& animation) {
    // Tested before isClosing_, which is already true at this point and would otherwise keep the
    // page open.
    if (animation == CLOSING_ANIMATION) return closeWidget();
    // A tap during the opening must not be followed by the idle loop, which would replace the
    // closing animation.
    if (animation != OPENING_ANIMATION || isClosing_) return;
    skeleton_->play(IDLE_ANIMATION, true);
    for (const auto& number : {count_, win_}) number->run(act::fadeIn(1));
    SlotsFreeSpinPageParts::countUp(*win_, chips, 2);
}

// Closes the page once. Further taps do nothing, nor do the end callbacks of interrupted animations.
void SlotsTownFreeSpinEndView::close() {
    // The exchange returns the old value, so the first tap gets false and goes on, and later ones
    // get true and return.
    if (std::exchange(isClosing_, true)) return;
    for (const auto& text : texts_) {
        // Ends an unfolding in progress and the button's endless pulse before the fade begins.
        text->stopActions();
        text->run(act::sequence({act::fadeOut(0.2), act::removeSelf()}));
    }
    shade_->run(act::fadeOut(2));
    for (const auto& number : {count_, win_}) {
        // A fade-in that is still running would work against the fade-out.
        number->stopActions();
        number->run(act::fadeOut(0.1));
    }
    // The page is removed when this animation ends, in onAnimationEnd().
    skeleton_->play(CLOSING_ANIMATION);
}

}  // namespace slots
