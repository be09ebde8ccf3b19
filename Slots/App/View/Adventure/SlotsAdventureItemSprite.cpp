#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"

namespace slots {
namespace {
constexpr double HATCHING_SECONDS = 0.67;  // until the animation shows the egg inside the scatter
}

void SlotsAdventureItemSprite::setFeatureMode(std::optional<int> featureMode) {
    featureMode_ = featureMode;
    if (itemId == config().wildElementId) loadPicture();
}

// Returns the name of the picture. The default picture of the wild is the frozen one.
std::string SlotsAdventureItemSprite::pictureName() const {
    const bool isThawedWild =
        itemId == config().wildElementId && featureMode_ != SlotsAdventureStateManager::BlueDragon;
    return isThawedWild ? "Slots_f" + std::to_string(itemId) + ".png" : SlotsItemSprite::pictureName();
}

// Whether the symbol has a win animation. The two dragon symbols have one too.
bool SlotsAdventureItemSprite::isAnimated() const {
    constexpr int BLUE_DRAGON_ITEM = 10, RED_DRAGON_ITEM = 12;
    return itemId == BLUE_DRAGON_ITEM || itemId == RED_DRAGON_ITEM || SlotsItemSprite::isAnimated();
}

// Plays the win animation. Frozen wilds can have their own one.
bool SlotsAdventureItemSprite::showScriptAnimation(int animation) {
    const bool isFrozen =
        itemId == config().wildElementId && featureMode_ == SlotsAdventureStateManager::BlueDragon;
    return (isFrozen && playScript("9_ice", animation)) || SlotsItemSprite::showScriptAnimation(animation);
}

void SlotsAdventureItemSprite::showEggFreeze() {
    playScript("9_freeze");
}

void SlotsAdventureItemSprite::showEggBecomeCold() {
    isCoolingPending_ = itemId != config().wildElementId;
    if (!isCoolingPending_) playScript("9_cold");
}

void SlotsAdventureItemSprite::changeScatterToEgg() {
    isCoolingPending_ = false;
    playScript("11_toEgg");
    run(act::sequence({act::delay(HATCHING_SECONDS), act::call([this] { showWild(); })}));
}

void SlotsAdventureItemSprite::showWild() {
    changeItem(config().wildElementId);
    scriptAnimationNode->removeChildren();
    if (isCoolingPending_) showEggBecomeCold();
}

void SlotsAdventureItemSprite::showScatterBonusAnimation() {
    playScript("11_bonus");
    playSound("SlotsAudio_scatter_bonus");
}

void SlotsAdventureItemSprite::showScriptAnimationOnce(int animation) {
    std::string name = std::to_string(itemId);
    if (itemId == config().wildElementId && featureMode_ == SlotsAdventureStateManager::RedDragon)
        name += "_fire";
    if (itemId == config().scatterElementId) {
        name += "_short";
        playSound("SlotsAudio_scatter_small");
    }
    playScript(name, animation);
}

}  // namespace slots
