#include "Slots/App/View/Base/SlotsItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "engine/base/Log.h"
#include "engine/widgets/FrameAnimation.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr int WIN_LIFT = 150;  // above the shadow that darkens the other symbols
constexpr double PAUSE_BETWEEN_RUNS = 0.5;
constexpr float PULSE = 0.89F;
constexpr double PULSE_HALF = 0.5;  // seconds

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

// Without its number and ending.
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
    setScale(restScale());
    loadPicture();
}

std::string SlotsItemSprite::pictureName() const {
    const std::string base = "Slots_" + std::to_string(itemId);
    const bool isNight = isFreeSpinLook_ && Engine::get().pictures().hasFrame(base + "_f.png");
    return base + (isNight ? "_f.png" : ".png");
}

void SlotsItemSprite::loadPicture() {
    const std::string picture = pictureName();
    const bool isSymbol = config().checkElement(itemId);
    hasPicture_ = isSymbol && Engine::get().pictures().hasFrame(picture);
    if (hasPicture_) setPicture(picture);
    if (isSymbol && !hasPicture_) Log::errorOnce("Picture missing of a symbol: " + picture);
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

float SlotsItemSprite::restScale() const {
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
    const float rest = restScale();
    const auto pulse =
        act::sequence({act::scaleTo(PULSE_HALF, rest * PULSE), act::scaleTo(PULSE_HALF, rest)});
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
    const auto frames = act::numbered(animationFrame(itemId) + "%d.png", 1, count);
    if (frames.empty() || speed <= 0) return showScaleEffect(isForever);
    const auto once = act::frames(frames, 1.0 / static_cast<double>(speed));
    animationNode->setPicture(frames.front());  // the action shows it a tick later: the cell would be empty
    animationNode->setVisible(true);
    animationNode->run(isForever ? act::forever(act::sequence({once, act::delay(PAUSE_BETWEEN_RUNS)}))
                                 : once);
    setRenderVisible(false);
}

void SlotsItemSprite::stopEffects() {
    stopActions();
    animationNode->stopActions();
    animationNode->setVisible(false);
    animationNode->setFrame(nullptr);  // a large page that may go until the next win
    scriptAnimationNode->removeChildren();
    setRenderVisible(hasPicture_);
    setScale(restScale());
}

void SlotsItemSprite::setLocalZOrder(int z) {
    defaultZ_ = z;
    setZ(z);
}

void SlotsItemSprite::setZOrderForWin(bool isWinning) {
    setZ(isWinning ? defaultZ_ + WIN_LIFT : defaultZ_);
}

}  // namespace slots
