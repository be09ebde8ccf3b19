/*
 * Shows two independent hints beside the crop: an animal with a speech bubble that returns at
 * intervals, and a hand with a sign for the harvest. start sets up the timer, which asks its
 * callback for the current stage in each round, and showTips stays silent once the crop is ripe.
 * The show functions stop running actions and reset the sprites first, so they can interrupt an
 * earlier display.
 */
#include "Slots/App/View/Farm/SlotsFarmTips.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {
namespace {

constexpr int RIPE_STAGE = 5;
constexpr double FIRST_TIP_SECONDS = 15;
constexpr double TIP_INTERVAL_SECONDS = 300;

// Starting from scale 0 this makes the bubble appear; from scale 1 it makes it swell briefly. It
// takes 0.3 seconds.
Ref<Action> pop() {
    return act::sequence({act::scaleTo(0.2, 1.4F), act::scaleTo(0.1, 1)});
}

}  // namespace

SlotsFarmTips::SlotsFarmTips(SlotsBaseGameView& gameView) : delegate_(gameView) {
    const float right = screenSize().width;
    bubblePosition_ = {right - 100, 230};
    animalPosition_ = {right + 250, 120};
    handPosition_ = {right - 60, 465};
    hintStart_ = {right - 200, 400};
    hintEnd_ = {right - 160, 500};
    const auto addPicture = [&](const char* frame, Point place, int z) {
        const auto picture = gameView.add(create<Sprite>(frame), SlotsWidgetZIndex::Players + z);
        picture->setPosition(place);
        return picture;
    };
    bubble_ = addPicture("Slots_userJackpot_tip_bg.png", bubblePosition_, -2);
    bubble_->setScale(0);
    tip_ = bubble_->add(create<Sprite>("Slots_userJackpot_tip1.png"));
    tip_->setPosition(bubble_->size().center());
    animal_ = addPicture("Slots_userJackpot_animal1.png", animalPosition_, -1);
    // The anchor is the right edge, which waits 250 beyond the screen. The walk of 250 in showTips
    // ends with that edge at the screen's border.
    animal_->setAnchor(1, 0);
    hand_ = addPicture("Slots_userJackpot_hand.png", handPosition_, -2);
    hand_->setOpacity(0);
    hint_ = addPicture("Slots_userJackpot_harvest.png", hintStart_, -3);
    hint_->setScale(0);
    hint_->add(create<Sprite>("Slots_userJackpot_harvest_text.png"))->setPosition(hint_->size().center());
}

void SlotsFarmTips::start(std::function<int()> stage) {
    // Tips come after 15, 315 and 615 seconds, as the second delay fills the round up to 300. The
    // action runs on the game view and uses this object, which must exist as long as the action
    // runs. A second call would add a second timer.
    delegate_.run(act::forever(act::sequence(
        {act::delay(FIRST_TIP_SECONDS), act::call([this, stage = std::move(stage)] { showTips(stage()); }),
         act::delay(TIP_INTERVAL_SECONDS - FIRST_TIP_SECONDS)})));
}

void SlotsFarmTips::setVisible(bool isVisible) {
    for (const auto& part : {bubble_, animal_, hand_, hint_}) part->setVisible(isVisible);
}

// Returns the number of the next tip. The more the crop has grown, the fewer tips are still useful.
int SlotsFarmTips::tipNumber(int stage) const {
    // As tipId_ rises, stage 1 cycles through tips 1 to 4, stage 2 through 2 to 4 and stage 3
    // through 3 and 4. For tipId_ 5 they give 1, 4 and 4.
    switch (stage) {
        case 1:
            return tipId_ % 4 == 0 ? 4 : tipId_ % 4;
        case 2:
            return tipId_ % 3 + 2;
        case 3:
            return tipId_ % 2 + 3;
        default:
            return 4;
    }
}

void SlotsFarmTips::showTips(int stage) {
    if (stage >= RIPE_STAGE) return;
    const int animal = Engine::get().random().whole(1, 3);
    animal_->setPicture("Slots_userJackpot_animal" + std::to_string(animal) + ".png");
    tip_->setPicture("Slots_userJackpot_tip" + std::to_string(tipNumber(stage)) + ".png");
    ++tipId_;

    for (const auto& part : {bubble_, animal_}) part->stopActions();
    animal_->setPosition(animalPosition_);
    bubble_->setPosition(bubblePosition_);
    bubble_->setScale(0);
    // The animal walks in, then the bubble pops up, can be read, and pops again before both leave.
    constexpr double DISPLAY_SECONDS = 2 + 0.3 + 5 + 0.3;
    const auto leave = [] { return act::moveBy(1.5, {250, 0}, Ease::sineIn()); };
    // The animal arrives after 2 seconds, waits 5.6 and leaves at 7.6, just when the bubble has
    // finished its second pop, so both go together.
    animal_->run(
        act::sequence({act::moveBy(2, {-250, 0}, Ease::sineIn()), act::delay(DISPLAY_SECONDS - 2), leave()}));
    bubble_->run(act::sequence({act::delay(2), pop(), act::delay(5), pop(), leave()}));
}

void SlotsFarmTips::showHarvestTip() {
    for (const auto& part : {hand_, hint_}) part->stopActions();
    hand_->setPosition(handPosition_);
    hand_->setScale(3);
    hand_->setOpacity(0);
    hint_->setPosition(hintStart_);
    hint_->setScale(0);
    hint_->run(act::sequence(
        {act::delay(3), act::together({act::sequence({act::scaleTo(0.5, 1.2F), act::scaleTo(0.2, 1)}),
                                       act::moveTo(0.5, hintEnd_)})}));
    // After 3 seconds the hand shrinks from triple size while it fades in, then bobs up and down.
    // A million rounds of 0.6 seconds last almost seven days, until hideHarvestTip stops them.
    hand_->run(act::sequence(
        {act::delay(3),
         act::together({act::sequence({act::scaleTo(0.5, 0.8F), act::scaleTo(0.2, 1)}), act::fadeIn(1)}),
         act::delay(1),
         act::repeat(1'000'000, act::sequence({act::moveBy(0.3, {0, -20}), act::moveBy(0.3, {0, 20})}))}));
}

void SlotsFarmTips::hideHarvestTip() {
    for (const auto& part : {hand_, hint_}) {
        part->stopActions();
        // Slides both off to the right without resetting them. showHarvestTip puts them back at
        // their starting points.
        part->run(act::moveBy(0.5, {300, 0}, Ease::sineIn()));
    }
}

}  // namespace slots
