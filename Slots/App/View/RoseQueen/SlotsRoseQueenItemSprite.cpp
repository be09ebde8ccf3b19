#include "Slots/App/View/RoseQueen/SlotsRoseQueenItemSprite.h"

#include <fmt/format.h>

#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {
namespace {

constexpr const char* COVERED_PICTURE = "Slots_1.png";
constexpr std::array WILD_ANCHOR_X{0.522F, 0.492F, 0.466F};  // by column
// Indexed by the wild's layout (E_WILDLAYOUT_TYPE).
constexpr std::array WILD_ANCHOR_Y{0.5F, 0.167F, 0.167F, 0.48F, 0.833F, 0.833F, 0.5F};

}  // namespace

void SlotsRoseQueenItemSprite::setWildLayoutType(E_WILDLAYOUT_TYPE layout, int column) {
    layout_ = layout;
    column_ = column;
    loadPicture();
    if (layout == WILDLAYOUT_MAX) setLocalZOrder(0);
}

std::string SlotsRoseQueenItemSprite::pictureName() const {
    if (itemId != config().wildElementId) return SlotsItemSprite::pictureName();
    if (!drawsWild()) return COVERED_PICTURE;
    const char* freeSpinSuffix = roseQueenState().isInFreeSpinUi() ? "_freespin" : "";
    return fmt::format("Slots_9{}_col{}.png", freeSpinSuffix, column_);
}

void SlotsRoseQueenItemSprite::loadPicture() {
    const bool isWild = itemId == config().wildElementId;
    if (isWild && !Engine::get().pictures().hasFrame(pictureName())) return;  // keeps the last picture
    SlotsItemSprite::loadPicture();
    if (isWild && drawsWild()) setAnchor(nth(WILD_ANCHOR_X, column_), WILD_ANCHOR_Y[layout_]);
}

void SlotsRoseQueenItemSprite::showAnimation(bool isForever) {
    stopEffects();
    const bool hasScripts = config().elementAnimationScript;
    if (hasScripts && itemId == config().wildElementId) return;
    if (hasScripts && !isForever && itemId == config().scatterElementId &&
        playScript(std::to_string(itemId) + "small"))
        return;
    SlotsItemSprite::showAnimation(isForever);
}

}  // namespace slots
