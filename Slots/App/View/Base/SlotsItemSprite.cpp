#include "Slots/App/View/Base/SlotsItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/base/Log.h"
#include "engine/widgets/FrameAnimation.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr int WIN_Z_OFFSET = 150;  // above the shadow that darkens the other symbols
constexpr double LOOP_PAUSE_SECONDS = 0.5;
constexpr float PULSE_SCALE = 0.89F;
constexpr double HALF_PULSE_SECONDS = 0.5;

struct FrameAnimation {
    int count = 0;
    float speed = 0;
};

FrameAnimation frameAnimationOf(const SlotsMachineConfig& config, int id) {
    if (id == config.wildElementId) return {config.wildFrameCount, config.wildFrameSpeed};
    if (id == config.bonusElementId) return {config.bonusFrameCount, config.bonusFrameSpeed};
    if (id == config.scatterElementId) return {config.scatterFrameCount, config.scatterFrameSpeed};
    return {};
}

// Returns the name of an animation's sprite frames, without number and extension.
std::string animationFrame(int id) {
    return "Slots_donghua" + std::to_string(id) + "_";
}

std::string scriptPath(const std::string& name) {
    return machineResource("animation" + name);
}

}  // namespace

void SlotsItemSprite::init() {
    animationNode = add(create<Sprite>());
    animationNode->setAnchor(0, 0);
    animationNode->setVisible(false);
    scriptAnimationNode = add(create<Node>());
    for (Node* part : {static_cast<Node*>(this), scriptAnimationNode.get()}) part->setCascadeOpacity(true);
    setScale(normalScale());
    loadPicture();
}

std::string SlotsItemSprite::pictureName() const {
    const std::string base = "Slots_" + std::to_string(itemId);
    const bool hasFreeSpinPicture = isFreeSpinLook_ && Engine::get().pictures().hasFrame(base + "_f.png");
    return base + (hasFreeSpinPicture ? "_f.png" : ".png");
}

void SlotsItemSprite::loadPicture() {
    const std::string picture = pictureName();
    const bool isSymbol = config().checkElement(itemId);
    hasPicture_ = isSymbol && Engine::get().pictures().hasFrame(picture);
    if (hasPicture_) setPicture(picture);
    if (isSymbol && !hasPicture_)
        Log::errorOnce(config().machineName + ": symbol picture not found: " + picture);
    // Puts the anchor into the middle of the symbol's top cell. Tall symbols extend below it.
    setAnchor(0.5F, 1 - 0.5F / static_cast<float>(config().shapeOf(itemId).cells));
    setRenderVisible(hasPicture_);
    if (isAnimated()) prefetchAnimation();
}

void SlotsItemSprite::prefetchAnimation() const {
    if (config().elementAnimationScript) {
        prefetchSkeleton("animation" + std::to_string(itemId));
    } else {
        Engine::get().pictures().prefetch(animationFrame(itemId) + "1.png");
    }
}

void SlotsItemSprite::changeItem(int id) {
    itemId = id;
    loadPicture();
}

void SlotsItemSprite::showNormal() {
    isFreeSpinLook_ = false;
    loadPicture();
}

void SlotsItemSprite::showFreeSpin() {
    isFreeSpinLook_ = true;
    stopEffects();
    loadPicture();
}

bool SlotsItemSprite::isAnimated() const {
    return itemId == config().wildElementId || itemId == config().bonusElementId ||
           itemId == config().scatterElementId;
}

float SlotsItemSprite::normalScale() const {
    return config().symbolSize;
}

// ---- win effects -----------------------------------------------------------------------------------------

void SlotsItemSprite::showWinEffect(bool isForever) {
    if (isAnimated()) {
        showAnimation(isForever);
    } else {
        showScaleEffect(isForever);
    }
}

void SlotsItemSprite::showScaleEffect(bool isForever) {
    stopEffects();
    const float rest = normalScale();
    const auto pulse = act::sequence(
        {act::scaleTo(HALF_PULSE_SECONDS, rest * PULSE_SCALE), act::scaleTo(HALF_PULSE_SECONDS, rest)});
    run(isForever ? act::forever(pulse) : pulse);
}

void SlotsItemSprite::showAnimation(bool isForever) {
    stopEffects();
    if (config().elementAnimationScript) {
        showScriptAnimation();
    } else {
        showFrameAnimation(isForever);
    }
}

bool SlotsItemSprite::showScriptAnimation(int animation) {
    return playScript(std::to_string(itemId), animation);
}

bool SlotsItemSprite::playScript(const std::string& name, int animation) {
    if (!config().elementAnimationScript) return false;
    const std::string animated = scriptPath(name);
    if (!host::SlotsScriptEffect::hasScript(animated)) return false;
    stopEffects();
    scriptAnimationNode->setPosition(size().center() + config().scriptAnimationPos);
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(scriptAnimationNode);
    player.playAnimationByType(animated, 0, 0, 0, 0, animation);
    setRenderVisible(false);
    return true;
}

void SlotsItemSprite::showFrameAnimation(bool isForever) {
    const auto [count, speed] = frameAnimationOf(config(), itemId);
    const auto frames = act::numberedFrames(animationFrame(itemId) + "%d.png", 1, count);
    if (frames.empty() || speed <= 0) return showScaleEffect(isForever);
    const auto once = act::frames(frames, 1.0 / static_cast<double>(speed));
    animationNode->setPicture(frames.front());  // at once, as the action shows it only at the next tick
    animationNode->setVisible(true);
    animationNode->run(isForever ? act::forever(act::sequence({once, act::delay(LOOP_PAUSE_SECONDS)}))
                                 : once);
    setRenderVisible(false);
}

void SlotsItemSprite::stopEffects() {
    stopActions();
    animationNode->stopActions();
    animationNode->setVisible(false);
    animationNode->setFrame(nullptr);  // lets the animation's large atlas page be evicted
    scriptAnimationNode->removeChildren();
    setRenderVisible(hasPicture_);
    setScale(normalScale());
}

void SlotsItemSprite::setLocalZOrder(int z) {
    defaultZ_ = z;
    setZ(z);
}

void SlotsItemSprite::setZOrderForWin(bool isWinning) {
    setZ(isWinning ? defaultZ_ + WIN_Z_OFFSET : defaultZ_);
}

}  // namespace slots
