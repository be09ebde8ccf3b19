/*
 * Shows a card by building its picture name from suit and number, so 4 and 13 give
 * "poker_4_13.png", with a hidden shadow behind it.
 */
#include "host/widget/PokerView.h"

#include "engine/Engine.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* SHEET = "Common/Poker/faces.plist";

}  // namespace

void PokerView::init() {
    sheet_ = ScopedSpriteSheet(SHEET);
    setCascadeOpacity(true);
    loadCardImage(suit_, number_);
    shadow_ = add(engine::create<Sprite>("poker_shadow.png"), -1);
    shadow_->setPosition(size().width / 2 + 3, size().height / 2 - 4);
    shadow_->setVisible(false);
}

// Changes only the picture; suit_ and number_ keep their values from the constructor.
void PokerView::loadCardImage(int suit, int number) {
    setPicture("poker_" + std::to_string(suit) + "_" + std::to_string(number) + ".png");
}

void PokerView::setShadowEnableVisible(bool visible) {
    shadow_->setVisible(visible);
}

}  // namespace host
