#include "Slots/App/View/Base/SlotsItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsLeapingFigure.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneDrawer.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

constexpr int WIN_LIFT = 150;  // above the shadow that darkens the other symbols
constexpr double PAUSE_BETWEEN_RUNS = 0.5;
constexpr float PULSE = 0.89F;
constexpr double PULSE_HALF = 0.5;     // seconds
constexpr float SWAY = 5;              // degrees
constexpr float RUSHING_FROM = 14;     // points in a tick: copies of the sharp picture would show
constexpr float RUSHING_FLATNESS = 4;  // a blurred picture is kept in a fourth as many rows as columns
constexpr int STANCE = 1;              // tag of its actions
constexpr Color SHADE{104, 96, 128};   // about as dark as under the win shadow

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

std::string scriptPath(const std::string& name) {
    return machineResource("animation" + name);
}

}  // namespace

void SlotsItemSprite::init() {
    stage_ = add(create<Node>());
    stage_->setCascadeOpacity(true);
    animationNode = stage_->add(create<Sprite>());
    animationNode->setAnchor(0, 0);
    animationNode->setVisible(false);
    scriptAnimationNode = stage_->add(create<Node>());
    setCascadeOpacity(true);
    for (Node* part : {stage_.get(), scriptAnimationNode.get()}) part->setCascadeColor(true);
    setCascadeColor(true);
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
    rushing_ = Engine::get().pictures().frame(picture.substr(0, picture.rfind('.')) + "_rushing.png");
    setAnchor(0.5F, 1 - 0.5F / static_cast<float>(config().shapeOf(itemId).cells));
    if (actionCount() == 0) setScale(restScale());
    setRenderVisible(hasPicture_ && !figure_);
}

void SlotsItemSprite::changeItem(int id) {
    if (figure_) stopEffects();  // it is the old symbol's
    itemId = id;
    loadPicture();
}

void SlotsItemSprite::showNormal() {
    rush(0);
    isFreeSpinLook_ = false;
    loadPicture();
}

void SlotsItemSprite::showFreeSpin() {
    isFreeSpinLook_ = true;
    stopEffects();
    loadPicture();
}

void SlotsItemSprite::rush(float way) {
    way_ = way;
    setMotionBlur(way);
}

bool SlotsItemSprite::isSpecial() const {
    return itemId == config().wildElementId || itemId == config().bonusElementId ||
           itemId == config().scatterElementId;
}

bool SlotsItemSprite::isAnimated() const {
    if (config().elementAnimationScript)
        return host::SlotsScriptEffect::hasScript(scriptPath(std::to_string(itemId)));
    return frameAnimationOf(config(), itemId).count > 0;
}

bool SlotsItemSprite::isTall() const {
    return size().height * restScale() > 1.5F * config().rowPitch();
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
    const auto to = [rest](double seconds, float x, float y) {
        return act::scaleTo(seconds, rest * x, rest * y, Ease::sineInOut());
    };
    // Squashed, thrown up, drawn in; then it bounces back to its size.
    const auto pulse =
        act::sequence({to(0.1, 1.12F, 0.84F), to(0.14, 0.97F, 1.17F), to(PULSE_HALF - 0.24, PULSE, PULSE),
                       to(0.16, 1.08F, 1.05F), to(0.14, 0.98F, 0.98F), to(PULSE_HALF - 0.3, 1, 1)});
    run(isForever ? act::forever(pulse) : pulse);
    shine(0.15, 0.6);
}

void SlotsItemSprite::celebrate(double delay) {
    if (hasPicture_ && !isTall() && !isAnimated()) {
        leap(delay);
    } else {
        showWinEffect(false);
        standOut(1.12F, delay);
        run(act::sequence({act::delay(2 * PULSE_HALF), act::call([this] { sway(); })}));
    }
    livesOn_ = true;
}

// A symbol that is not drawn in parts leaps whole.
void SlotsItemSprite::leap(double delay) {
    stopEffects();
    const std::string name = "Slots_" + std::to_string(itemId);
    if (Engine::get().pictures().hasFrame(name + "_card.png")) {
        card_ = add(create<Sprite>(name + "_card.png"), -1);
        card_->setPosition(size().center());
        card_->setScale(size().width / card_->size().width);
    }
    figure_ = stage_->add(create<SlotsLeapingFigure>(card_ ? name + "_figure.png" : picture()));
    const float rest = restScale();
    const Size cell{config().columnPitch() / rest, config().rowPitch() / rest};
    std::optional<float> ceiling;
    if (isBelowName()) ceiling = size().height / 2 + cell.height * 0.47F;
    figure_->leap(size().center(), delay, {cell.width * 1.08F, cell.height * 1.08F}, ceiling);
    setRenderVisible(false);
    setZOrderForWin(true);  // lit tiles that follow each other are one draw call
    stance_ = Stance::Out;
}

bool SlotsItemSprite::isBelowName() const {
    const Node* const reels = parent();
    return reels && reels->size().height - position().y < config().rowPitch();
}

void SlotsItemSprite::standOut(float scale, double delay) {
    if (isTall() || !hasPicture_) return;
    settle();
    stance_ = Stance::Out;
    const float out = (isBelowName() ? 1 : scale) * restScale();
    run(act::sequence({act::delay(delay), act::scaleTo(0.18, out * 1.14F, Ease::out()),
                       act::scaleTo(0.3, out, Ease::sineInOut())}),
        STANCE);
}

void SlotsItemSprite::stepBack() {
    settle();
    stance_ = Stance::Back;
    setColor(SHADE);
}

void SlotsItemSprite::settle() {
    if (std::exchange(stance_, Stance::Resting) == Stance::Resting) return;
    stopActions(STANCE);
    setColor(WHITE);
    setScale(restScale());
}

void SlotsItemSprite::offerFront(bool isOffered) {
    stage_->setVisible(!isOffered || stance_ != Stance::Out);
}

void SlotsItemSprite::drawInFront(Canvas& canvas) const {
    if (stage_->visible() || !shown()) return;
    const auto draw = [&](Node& part) {
        SceneDrawer(canvas).draw(part, worldTransform(), static_cast<float>(opacity()) / 255);
    };
    for (const auto& part : stage_->children()) draw(*part);
    for (const auto& mark : children()) {
        if (mark->z() > stage_->z()) draw(*mark);
    }
}

void SlotsItemSprite::sway() {
    const auto to = [](float degrees) { return act::rotateTo(0.28, degrees, Ease::sineInOut()); };
    run(act::forever(
        act::sequence({act::call([this] { shine(0.1, 0.7); }), to(SWAY), to(-SWAY), to(SWAY / 2), to(0)})));
}

void SlotsItemSprite::stir() {
    if (actionCount() > 0 || !isPictureShown_ || stance_ != Stance::Resting) return;
    shine(0.2, 0.9);
    if (config().shapeOf(itemId).cells > 1) return;  // it may stand half outside
    const auto to = [](double seconds, float degrees) {
        return act::rotateTo(seconds, degrees, Ease::sineInOut());
    };
    run(act::sequence({to(0.25, SWAY), to(0.4, -SWAY), to(0.4, SWAY * 0.6F), to(0.35, 0)}));
    const float rest = restScale();
    run(act::sequence({act::scaleTo(0.35, rest * 1.06F, Ease::sineInOut()), act::delay(0.55),
                       act::scaleTo(0.4, rest, Ease::sineInOut())}));
}

void SlotsItemSprite::shine(double delay, double seconds) {
    run(act::sequence({act::delay(delay), act::progress(seconds, [this](double way) {
                           shine_ = way < 1 ? static_cast<float>(way) : 0;
                       })}));
}

void SlotsItemSprite::land(double delay) {
    const float rest = restScale();
    run(act::sequence({act::delay(delay), act::scaleTo(0.05, rest * 1.06F, rest * 0.88F, Ease::out()),
                       act::scaleTo(0.1, rest * 0.975F, rest * 1.05F, Ease::sineInOut()),
                       act::scaleTo(0.1, rest, Ease::sineInOut())}));
}

void SlotsItemSprite::draw(Canvas& canvas) {
    if (rushing_ && isPictureShown_ && way_ >= RUSHING_FROM) {
        const float tall = size().width * RUSHING_FLATNESS * rushing_->size.height / rushing_->size.width;
        canvas.frame(*rushing_, {0, (size().height - tall) / 2, size().width, tall});
        return;
    }
    Sprite::draw(canvas);
    if (shine_ > 0 && isPictureShown_ && frame()) drawShine(canvas);
}

// The light is the picture itself, brightened within slanting bands: it keeps to the symbol's outline.
void SlotsItemSprite::drawShine(Canvas& canvas) const {
    const Canvas::Tint tint = canvas.tint();
    const auto [width, height] = size();
    const float slant = height * 0.35F;
    const float middle = (width + slant) * 1.3F * shine_ - slant - width * 0.15F;
    for (const float half : {0.2F, 0.13F, 0.06F}) {
        const float reach = half * width;
        const Point band[] = {{middle - reach, 0},
                              {middle + reach, 0},
                              {middle + reach + slant, height},
                              {middle - reach + slant, height}};
        canvas.setTint(WHITE, tint.opacity * 0.19F);
        canvas.setBlend(Blend::Add);
        canvas.cutOut(*frame(), {0, 0, width, height}, band);
    }
    canvas.setTint(tint.color, tint.opacity);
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
    const auto frames = act::numbered("Slots_donghua" + std::to_string(itemId) + "_%d.png", 1, count);
    if (frames.empty() || speed <= 0) return;
    const auto once = act::frames(frames, 1.0 / static_cast<double>(speed));
    animationNode->setPicture(frames.front());  // the action shows it a tick later: the cell would be empty
    animationNode->setVisible(true);
    animationNode->run(isForever ? act::forever(act::sequence({once, act::delay(PAUSE_BETWEEN_RUNS)}))
                                 : once);
    setRenderVisible(false);
}

void SlotsItemSprite::stopEffects() {
    stopActions();
    livesOn_ = false;
    stance_ = Stance::Resting;
    stage_->setVisible(true);
    if (card_) std::exchange(card_, nullptr)->remove();
    if (figure_) std::exchange(figure_, nullptr)->remove();
    setRotation(0);
    setColor(WHITE);
    shine_ = 0;
    animationNode->stopActions();
    animationNode->setVisible(false);
    animationNode->setFrame(nullptr);  // a large page that may go until the next win
    scriptAnimationNode->removeChildren();
    setRenderVisible(hasPicture_);
    setScale(restScale());
}

void SlotsItemSprite::setRenderVisible(bool isVisible) {
    Sprite::setRenderVisible(isVisible);
    isPictureShown_ = isVisible;
}

void SlotsItemSprite::setDefaultZ(int z) {
    defaultZ_ = z;
    setZ(z);
}

void SlotsItemSprite::setZOrderForWin(bool isWinning) {
    setZ(isWinning ? defaultZ_ + WIN_LIFT : defaultZ_);
}

}  // namespace slots
