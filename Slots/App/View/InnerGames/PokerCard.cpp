#include "Slots/App/View/InnerGames/PokerCard.h"

namespace slots {
namespace {

constexpr const char* SHEET = "Common/Poker/faces.plist";

}  // namespace

void PokerCard::init() {
    sheet_ = SheetInUse(SHEET);
    cover();
}

void PokerCard::open(int code) {
    if (code < 0 || code >= DECK) return;
    setPicture("poker_" + std::to_string(code % 4 + 1) + "_" + std::to_string(code / 4 + 1) + ".png");
}

void PokerCard::cover() {
    setPicture("Common/Poker/poker_back.png");
}

void PokerCard::pokerReduce() {
    run(act::scaleTo(LARGE - 1, 1));
}

}  // namespace slots
