#include "Slots/App/View/InnerGames/PokerCard.h"

#include <array>

namespace slots {
namespace {

constexpr const char* SHEET = "Common/Poker/poker.plist";
constexpr std::array SUITS{"diamond", "club", "heart", "spade"};

}  // namespace

void PokerCard::init() {
    Engine::get().pictures().addSheet(SHEET);
    cover();
}

void PokerCard::onExit() {
    Engine::get().pictures().removeSheet(SHEET);
    Sprite::onExit();
}

void PokerCard::open(int code) {
    if (code < 0 || code >= DECK) return;
    setPicture(std::string(SUITS[static_cast<std::size_t>(code % 4)]) + "_" + std::to_string(code / 4 + 1) +
               ".png");
}

void PokerCard::cover() {
    setPicture("Common/Poker/poker_back.png");
}

void PokerCard::pokerReduce() {
    run(act::scaleTo(LARGE - 1, 1));
}

}  // namespace slots
