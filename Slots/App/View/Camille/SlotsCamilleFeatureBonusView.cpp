/*
 * Lets the player pick one of several letter cards and reveals a multiplier on each. The letters
 * blink until the first tap, which fixes selectedIndex_ and starts a timed sequence: the picked
 * card's value, then the other cards' values, then closing. The values are settled beforehand, so
 * the choice decides only where the winning one appears. An index below CARDS means that a card
 * has been picked.
 */
#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/widgets/FrameAnimation.h"

namespace slots {
namespace {

constexpr int SHADE_OPACITY = 200;
constexpr double BLINK_SECONDS = 0.5;

constexpr double REVEAL_DELAY_SECONDS = 1.2, CLOSE_DELAY_SECONDS = 1.1;  // the second delay follows the first
constexpr float PLATE_SCALE = 2, VALUE_SCALE = 0.3F;
constexpr Point BOARD_OFFSET{0, 20};  // relative to the centre of the screen
constexpr const char* BURST_SHEET = "Slots/SlotsCommon/Effect/bonusSelected.plist";

}  // namespace

// The first value is the one the player gets, and the next CARDS - 1 go to the other cards, so the
// list needs at least CARDS entries in that order.
SlotsCamilleFeatureBonusView::SlotsCamilleFeatureBonusView(std::vector<int> values,
                                                           std::function<void()> onComplete)
    : values_(std::move(values)), onComplete_(std::move(onComplete)) {}

std::string SlotsCamilleFeatureBonusView::getWidgetJsonName() const {
    return machineLayout("Slots_FeatureWin");
}

void SlotsCamilleFeatureBonusView::loadUI() {
    BaseGameView::loadUI();
    setSize(screenSize());
    addDimOverlay(*this, SHADE_OPACITY);
    board = need(*mainWidget, "board");
    for (std::size_t card = 0; card < CARDS; ++card) {
        // Layout names count from 1 and indices from 0: card 0 is the button letter1.
        buttonList.push_back(need<Button>(*board, "letter" + std::to_string(card + 1)));
        buttonList.back()->onTap([this, card] { onClickButton(card); });
    }
    showBoard();
}

void SlotsCamilleFeatureBonusView::showBoard() {
    board->setPosition(screenSize().center() + BOARD_OFFSET);
    board->setScale(0);
    board->run(act::scaleTo(0.3, 1));
    startBlinking();
}

void SlotsCamilleFeatureBonusView::onEnter() {
    BaseGameView::onEnter();
    playSound("SlotsAudio_letter_open");
}

void SlotsCamilleFeatureBonusView::startBlinking() {
    // A card that has been picked must keep its highlight, so blinking does not start again.
    if (selectedIndex_ < CARDS) return;
    // Each tick flips all cards together, so a full cycle takes one second.
    blinking_ = every(BLINK_SECONDS, [this](double) {
        isLit_ = !isLit_;
        for (std::size_t card = 0; card < buttonList.size(); ++card) light(card, isLit_);
    });
}

void SlotsCamilleFeatureBonusView::light(std::size_t card, bool isLit) {
    const std::string picture = "Slots_feature_letter_item" + std::to_string(card + 1);
    buttonList[card]->setNormalPicture(picture + (isLit ? "_on.png" : ".png"));
}

// ---- choice of a letter ----------------------------------------------------------------------------------

void SlotsCamilleFeatureBonusView::onClickButton(std::size_t picked) {
    // Only the first tap counts; another would start a second sequence and close the view twice.
    if (selectedIndex_ < CARDS) return;
    selectedIndex_ = picked;
    // Must stop first, or the next tick would repaint the cards and lose the highlight set below.
    blinking_.stop();
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        buttonList[card]->setTouchEnabled(false);
        light(card, card == picked);
    }
    showSelectedNum();
    playSound("SlotsAudio_bonus_select");
    // The other cards open 1.2 seconds after the tap, and the view closes at 1.2 + 1.1 = 2.3
    // seconds.
    run(act::sequence({act::delay(REVEAL_DELAY_SECONDS), act::call([this] { showOtherCards(); }),
                       act::delay(CLOSE_DELAY_SECONDS), act::call([this] { onClose(); })}));
}

void SlotsCamilleFeatureBonusView::showSelectedNum() {
    // Loaded before its frames are looked up, and kept in a member because the animation outlasts
    // this method.
    burstSheet_ = ScopedSpriteSheet(BURST_SHEET);
    const auto frames = act::numberedFrames("Slots_bonus_selected%d.png", 1, 11);
    const auto plate =
        showResultEffect(selectedIndex_, "Slots_bonus_selected1.png", "select", values_.front());
    // showResultEffect returns the plate at scale 0, so it stays unseen until this line.
    plate->setScale(PLATE_SCALE);
    // Eleven frames of 0.05 seconds end after 0.55, well before the other cards open. Without
    // frames the plate keeps its first picture.
    if (!frames.empty()) plate->run(act::frames(frames, 0.05));
}

void SlotsCamilleFeatureBonusView::showOtherCards() {
    // One value for each card not picked, so the list cannot run out in the loop.
    std::vector<int> others(values_.begin() + 1, values_.begin() + CARDS);
    for (std::size_t card = 0; card < buttonList.size(); ++card) {
        if (card == selectedIndex_) continue;
        const int last = static_cast<int>(others.size()) - 1;
        // Draws without putting back: from {2, 3, 5}, index 1 gives 3 and leaves {2, 5} for the
        // next card.
        const auto drawn = others.begin() + Engine::get().random().whole(0, last);
        showResultEffect(card, "Slots_bonus_other_bg.png", "other", *drawn)
            ->run(act::scaleTo(0.3, PLATE_SCALE));
        // Erasing invalidates the iterator, so the value has to be read before this.
        others.erase(drawn);
    }
}

Ref<Sprite> SlotsCamilleFeatureBonusView::showResultEffect(std::size_t card, const std::string& picture,
                                                           const std::string& font, int value) {
    const auto plate = board->add(create<Sprite>(picture), 1);
    plate->setPosition(cardPosition(card));
    plate->setScale(0);
    const auto number = plate->add(
        create<BitmapLabel>("font/font_number_slots_bonus_" + font + ".fnt", "x" + std::to_string(value)));
    number->setPosition(plate->size().center());
    // The number also takes on the plate's scale, so it ends at 0.3 * 2 = 0.6 of its font size.
    number->setScale(VALUE_SCALE);
    return plate;
}

Point SlotsCamilleFeatureBonusView::cardPosition(std::size_t card) const {
    // Goes through world coordinates, so the result fits the board even if a button sits inside
    // another node.
    return board->toLocal(buttonList[card]->toWorld(buttonList[card]->size().center()));
}

void SlotsCamilleFeatureBonusView::onClose() {
    // The callback is emptied before it runs, so it cannot run twice. remove() comes last because
    // the view may not outlive it; for the same reason the callback must not destroy the view.
    if (const auto onComplete = std::exchange(onComplete_, nullptr)) onComplete();
    remove();
}

}  // namespace slots
