#include "Slots/App/View/Panda/SlotsPandaItemSprite.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Controller/StateManager/SlotsUserHabit.h"
#include "Slots/App/View/Panda/SlotsPandaLetters.h"

namespace slots {
namespace {

constexpr int BEST_SYMBOL = 19;  // number of the symbol with the highest payout
constexpr int LETTER_Z = 10;     // above the symbol's own animation

}  // namespace

void SlotsPandaItemSprite::init() {
    letter_ = add(create<Sprite>(SlotsPandaLetters::picture(1)), LETTER_Z);
    letter_->setVisible(false);
    SlotsItemSprite::init();
}

void SlotsPandaItemSprite::loadPicture() {
    const auto lettered = std::ranges::find(SlotsPandaLetters::SYMBOLS_WITH_LETTER, itemId,
                                            &SlotsPandaLetters::SymbolWithLetter::id);
    if (lettered != std::end(SlotsPandaLetters::SYMBOLS_WITH_LETTER)) {
        itemId = lettered->symbol;
        if (SlotsUserHabit::isFirstVisit(state().roomName())) showChaseItem(lettered->column);
    }
    SlotsItemSprite::loadPicture();
    letter_->setPosition(size().center());
}

void SlotsPandaItemSprite::showChaseItem(int column) {
    letterColumn_ = column;
    letter_->setVisible(column > 0);
    if (column > 0) letter_->setPicture(SlotsPandaLetters::picture(column));
}

// ---- win effects -----------------------------------------------------------------------------------------

bool SlotsPandaItemSprite::isAnimated() const {
    return itemId == BEST_SYMBOL || SlotsItemSprite::isAnimated();
}

void SlotsPandaItemSprite::showAnimation(bool isForever) {
    stopEffects();
    const std::string id = std::to_string(itemId);
    if (itemId == config().wildElementId) playScript(id + "_Wildzhu");
    if (itemId == BEST_SYMBOL) playScript(id + "_Wupo");
    if (itemId == config().scatterElementId) playScript(isForever ? id : id + "_ScatterKl");
}

}  // namespace slots
