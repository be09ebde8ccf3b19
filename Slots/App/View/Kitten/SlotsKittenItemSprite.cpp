#include "Slots/App/View/Kitten/SlotsKittenItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace slots {
namespace {

constexpr int BADGE_Z = 10;
constexpr float BADGE_Y_RATIO = 0.15F;  // as a share of the height of the tall picture

bool hasOwnAnimation(int id) {
    return isKittenTall(id) || id == SlotsKittenItemId::scatter;
}

}  // namespace

void SlotsKittenItemSprite::showWinEffect(bool isForever) {
    if (!hasOwnAnimation(itemId)) SlotsItemSprite::showWinEffect(isForever);
}

bool SlotsKittenItemSprite::isAnimated() const {
    return isKittenTall(itemId) || SlotsItemSprite::isAnimated();
}

void SlotsKittenItemSprite::elementAnimation() {
    if (!hasOwnAnimation(itemId)) return;
    if (isKittenTall(itemId)) playSound("SlotsAudio_item" + std::to_string(itemId) + "_1");
    showScriptAnimation(SlotsKittenAnimationType(1));
    setRenderVisible(true);
}

void SlotsKittenItemSprite::showCritical(int num, bool isCritical) {
    hideCritical();
    if (num <= 1) return;
    criticalLabel_ = add(create<Sprite>("Slots_crit_x" + std::to_string(num) + ".png"), BADGE_Z);
    criticalLabel_->setPosition(size().width / 2, size().height * BADGE_Y_RATIO);
    if (isCritical && Engine::get().pictures().hasFrame("Slots_crit_bg.png")) {
        criticalLabel_->add(create<Sprite>("Slots_crit_bg.png"), -1)
            ->setPosition(criticalLabel_->size().center());
    }
    criticalLabel_->setScale(0.1F);
    criticalLabel_->run(act::sequence({act::scaleTo(0.4, 1.2F), act::scaleTo(0.2, 1)}));
}

void SlotsKittenItemSprite::hideCritical() {
    if (const auto badge = std::exchange(criticalLabel_, nullptr)) badge->remove();
}

}  // namespace slots
