#include "Slots/App/View/Camille/SlotsCamilleSpinItemsWidget.h"

#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Camille/SlotsCamilleGameView.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {
constexpr int SHORT_ANIMATION = 2;
constexpr int LAST_SCATTER_REEL = 3;
}  // namespace

void SlotsCamilleItemSprite::showAnimation(bool isForever) {
    const bool isOnLine = itemId == config().scatterElementId && !isForever;
    if (!isOnLine || !showScriptAnimation(SHORT_ANIMATION)) SlotsItemSprite::showAnimation(isForever);
}

// Whether the symbol has a win animation. The two highest symbols have one too.
bool SlotsCamilleItemSprite::isAnimated() const {
    return itemId == 13 || itemId == 14 || SlotsItemSprite::isAnimated();
}

SlotsCamilleSpinItemsWidget::SlotsCamilleSpinItemsWidget(SlotsCamilleGameView& gameView)
    : SlotsSpinItemsWidget(gameView), view_(gameView) {}

// Whether a symbol may occur in a hidden row. Scatters are allowed only in the row that is directly above the
// window when the column lands, and only on reels where they can land.
bool SlotsCamilleSpinItemsWidget::canScrollPast(int id, Cell cell) const {
    return id != config().scatterElementId ||
           (cell.col <= LAST_SCATTER_REEL && cell.row == tableRowCount + 2);
}

// ---- the placed wild -------------------------------------------------------------------------------------

void SlotsCamilleSpinItemsWidget::setFeatureSelectedId(Cell cell) {
    if (featureWildViewBg_) return;
    view_.setBonusMultiple(cell.col);
    addWildView(cell);
}

void SlotsCamilleSpinItemsWidget::addWildView(Cell cell) {
    featureWildViewBg_ =
        view_.add(create<Sprite>("Slots_featureCove_bg_on.png"), SlotsWidgetZIndex::SmallEffect);
    // The wild is no child of the reels, which tournaments move, so its position is converted.
    const Point place = itemPanel->position() + getElementDefaultPosition(cell.col, cell.row);
    featureWildViewBg_->setPosition(view_.toLocal(toWorld(place)));
    featureWildViewBg_->setScale(view_.tableScale());
    featureWildView_ = featureWildViewBg_->add(create<Sprite>("Slots_feature_sprite.png"));
    featureWildView_->setPosition(featureWildViewBg_->size().center());
}

void SlotsCamilleSpinItemsWidget::removeWildView() {
    if (featureWildViewBg_) featureWildViewBg_->remove();
    featureWildViewBg_ = featureWildView_ = bonusImg_ = nullptr;
    animation_ = nullptr;
}

void SlotsCamilleSpinItemsWidget::showFeatureSpriteAnimation() {
    if (!featureWildView_) return;
    const std::string script = machineResource("animation_feature_sprite");
    if (!host::SlotsScriptEffect::hasScript(script)) return;
    stopFeatureSpriteAnimation();
    animation_ = featureWildView_->add(create<Node>());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(animation_);
    player.showScriptEffect(script, 0, 0, config().elementWidth, config().elementHeight);
    featureWildView_->setRenderVisible(false);
}

void SlotsCamilleSpinItemsWidget::stopFeatureSpriteAnimation() {
    if (!featureWildView_) return;
    if (animation_) animation_->remove();
    animation_ = nullptr;
    featureWildView_->setRenderVisible(true);
}

void SlotsCamilleSpinItemsWidget::showFeatureBonus(int multiplier) {
    if (!featureWildViewBg_) return;
    if (!bonusImg_) {
        bonusImg_ = featureWildViewBg_->add(create<Sprite>(), 1);
        bonusImg_->setPosition(featureWildViewBg_->size().center());
    }
    bonusImg_->setPicture("Slots_feature_bonus_x" + std::to_string(multiplier) + ".png");
    bonusImg_->stopActions();
    bonusImg_->setScale(0);
    bonusImg_->run(act::sequence({act::scaleTo(0.4, 1.7F), act::scaleTo(0.15, 1.2F)}));
}

void SlotsCamilleSpinItemsWidget::removeFeatureBonus() {
    if (bonusImg_) bonusImg_->remove();
    bonusImg_ = nullptr;
}

}  // namespace slots
