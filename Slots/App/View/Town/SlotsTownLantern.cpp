/*
 * Draws a lantern that hangs from its top edge; show() swaps its picture and number together and
 * swings it if lit.
 */
#include "Slots/App/View/Town/SlotsTownLantern.h"

namespace slots {

void SlotsTownLantern::init() {
    setPicture(picture_ + ".png");
    setAnchor(0.5F, 1);
    number_ = add(create<BitmapLabel>("font/font_number_slots_bonus_select.fnt"));
    number_->setPosition(size().width / 2, size().height * 0.49F);
    number_->setScale(0.31F);
}

void SlotsTownLantern::show(int number) {
    constexpr float SWING = 6;  // degrees
    // The swing consists of relative turns, so one interrupted halfway would leave the lantern
    // tilted if the angle were not reset.
    stopActions();
    setRotation(0);
    const bool isLit = number > 0;
    setPicture(picture_ + (isLit ? "_1.png" : ".png"));
    number_->setText(isLit ? "x" + std::to_string(number) : "");
    if (!isLit) return;
    run(act::sequence({act::rotateBy(0.2, -SWING), act::rotateBy(0.2, SWING),
                       act::rotateBy(0.2, -SWING, Ease::sineIn()),
                       act::rotateBy(0.2, SWING, Ease::sineOut())}));
}

}  // namespace slots
