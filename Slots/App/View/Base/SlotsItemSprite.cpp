#include "Slots/App/View/Base/SlotsItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr int WIN_LIFT = 150;  // above the shadow that darkens the other symbols
constexpr double PAUSE_BETWEEN_RUNS = 0.5;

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

}  // namespace

void SlotsItemSprite::init() {
    animationNode = add(create<Sprite>());
    animationNode->setAnchor(0, 0);
    animationNode->setVisible(false);
    scriptAnimationNode = add(create<Node>());
    loadPicture();
}

void SlotsItemSprite::loadPicture() {
    const Pictures& pictures = Engine::get().pictures();
    const std::string base = "Slots_" + std::to_string(itemId);
    const bool isNight = isFreeSpinLook_ && pictures.hasFrame(base + "_f.png");
    const std::string picture = base + (isNight ? "_f.png" : ".png");
    hasPicture_ = config().checkElement(itemId) && pictures.hasFrame(picture);
    if (hasPicture_) setPicture(picture);
    setRenderVisible(hasPicture_);
}

void SlotsItemSprite::changeItem(int id) {
    itemId = id;
    loadPicture();
}

void SlotsItemSprite::showNormal() {
    setMotionBlur(0);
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

void SlotsItemSprite::showWinEffect(bool isForever) {
    if (isAnimated()) {
        showAnimation(isForever);
    } else {
        showScaleEffect(isForever);
    }
}

void SlotsItemSprite::showScaleEffect(bool isForever) {
    stopEffects();
    const auto pulse = act::sequence({act::scaleTo(0.5, 0.89F), act::scaleTo(0.5, restScale())});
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
    if (!config().elementAnimationScript) return false;
    const std::string script =
        "Slots/" + app().stateManager->roomName + "/resources/animation" + std::to_string(itemId);
    if (!host::SlotsScriptEffect::hasScript(script)) return false;
    stopEffects();
    scriptAnimationNode->setPosition(size().center());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(scriptAnimationNode);
    player.playAnimationByType(script, 0, 0, 0, 0, animation);
    setRenderVisible(false);
    return true;
}

void SlotsItemSprite::showFrameAnimation(bool isForever) {
    const auto [count, speed] = frameAnimationOf(config(), itemId);
    const auto frames = act::numbered("Slots_donghua" + std::to_string(itemId) + "_%d.png", 1, count);
    if (frames.empty() || speed <= 0) return;
    const auto once = act::frames(frames, 1.0 / static_cast<double>(speed));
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

void SlotsItemSprite::setRenderVisible(bool isVisible) {
    Sprite::setRenderVisible(isVisible);
}

void SlotsItemSprite::setDefaultZ(int z) {
    defaultZ_ = z;
    setZ(z);
}

void SlotsItemSprite::setZOrderForWin(bool isWinning) {
    setZ(isWinning ? defaultZ_ + WIN_LIFT : defaultZ_);
}

}  // namespace slots
