#include "Slots/App/View/Adventure/SlotsJuicyBurgerFreeSpinEffectView.h"

#include <array>
#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsJuicyBurgerGameView.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

constexpr float REEL_WIDTH = 152;
constexpr float THIRD_REEL_X = 5;                         // relative to the centre of the screen
constexpr std::array CLAW_HEIGHTS{-12.0F, 25.0F, 40.0F};  // relative to the centre of the screen

}  // namespace

SlotsJuicyBurgerFreeSpinEffectView::SlotsJuicyBurgerFreeSpinEffectView(SlotsJuicyBurgerGameView& view,
                                                                       DragonShow dragonShow)
    : SlotsAdventureFreeSpinEffectView(view, dragonShow),
      view_(view),
      frozenColumns_(static_cast<int>(adventureState().featureStrips.size())) {}

// Places the cooks behind the pay lines and the bars. Only the winner of their fight appears in front of
// them.
void SlotsJuicyBurgerFreeSpinEffectView::onEnter() {
    SlotsAdventureFreeSpinEffectView::onEnter();
    if (isWin()) return;
    setZ(SlotsWidgetZIndex::TableFg + 10);
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    setScale(view_.tableScale());
}

void SlotsJuicyBurgerFreeSpinEffectView::loadAnimation() {
    if (isWin()) return SlotsAdventureFreeSpinEffectView::loadAnimation();
    if (show == DragonShow::RedDragonFire) {
        skeletonNode = addSkeleton("Spine/shou", {0, 45});
        setMainSkeleton(*skeletonNode);
        return;
    }
    if (frozenColumns_ == 1) skeletonNode = addSkeleton("Spine/jixiebi", {0, 40});
    loadClaws();
}

void SlotsJuicyBurgerFreeSpinEffectView::loadClaws() {
    const float reelX = THIRD_REEL_X + static_cast<float>(3 - frozenColumns_) * REEL_WIDTH;
    for (const float height : CLAW_HEIGHTS) {
        claws_.push_back(addSkeleton("Spine/jixiebi", {reelX, height}));
        claws_.back()->setVisible(false);
    }
    setMainSkeleton(*claws_.front());
}

void SlotsJuicyBurgerFreeSpinEffectView::playAnimation() {
    switch (show) {
        case DragonShow::RedDragonFire:
            skeletonNode->play("animation");
            playSound("SlotsAudio_red_fire");
            break;
        case DragonShow::BlueDragonFreeze:
            if (!skeletonNode) return playClaws();
            skeletonNode->play("animation4");
            playSound("SlotsAudio_blue_freeze");
            break;
        case DragonShow::RedDragonWin:
        case DragonShow::BlueDragonWin:
            skeletonNode->play("animation");
            playSound("SlotsAudio_scatter_vs_bgm");
            playSound(show == DragonShow::RedDragonWin ? "SlotsAudio_red_win" : "SlotsAudio_blue_win");
    }
}

void SlotsJuicyBurgerFreeSpinEffectView::playClaws() {
    constexpr std::array GRABS{"animation", "animation2", "animation3"};
    for (std::size_t i = 0; i < claws_.size(); ++i) {
        claws_[i]->setVisible(true);
        claws_[i]->play(GRABS[i]);
    }
}

void SlotsJuicyBurgerFreeSpinEffectView::onAnimationEvent(const std::string& event) {
    if (show == DragonShow::RedDragonFire) {
        if (event == "Event") {
            delegate.hideItemsToTop();
            playSound("SlotsAudio_red_catch");
        }
        if (event == "Event3") delegate.showItemsFromTop();
    }
    if (show == DragonShow::BlueDragonFreeze) {
        if (event == "Event") view_.shakeTable();
        if (event == "Event1") view_.hideAndMoveItemsToTop();
        if (event == "Event3") playClaws();
    }
}

void SlotsJuicyBurgerFreeSpinEffectView::onAnimationEnd() {
    if (!isWin() || std::exchange(hasWinner_, true)) return finish();
    const bool isRed = show == DragonShow::RedDragonWin;
    skeletonNode->play(isRed ? "animation3" : "animation4");
    playSound(isRed ? "SlotsAudio_red_win_2" : "SlotsAudio_blue_win_2");
}

}  // namespace slots
