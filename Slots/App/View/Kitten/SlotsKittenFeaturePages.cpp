#include "Slots/App/View/Kitten/SlotsKittenFeaturePages.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Kitten/SlotsKittenGameView.h"
#include "engine/widgets/Mask.h"

namespace slots {
namespace {

constexpr Point BANNER_OFFSET{0, 64};

}  // namespace

// ---- banner ----------------------------------------------------------------------------------------------

std::string SlotsKittenEnterFeatureWidget::getWidgetJsonName() const {
    return machineLayout("Slots_FreespinStart");
}

void SlotsKittenEnterFeatureWidget::loadUI() {
    PushedWidget::loadUI();
    for (const char* startPageElement : {"cover", "glow", "rays", "board"})
        need(*mainWidget, startPageElement)->setVisible(false);
    const auto background = need(*mainWidget, "light");
    const auto text = need(*background, "text");
    background->setCascadeOpacity(true);
    text->add(create<Sprite>("Slots_freespin_feature_triggered.png"))->setPosition(text->size().center());
    text->setVisible(false);
    background->setPosition(background->position() - BANNER_OFFSET);
    background->setScale(0);
    background->run(act::sequence(
        {act::scaleTo(0.4, 1, Ease::sineOut()), act::call([text] { text->setVisible(true); }),
         act::onNode(text, act::jumpBy(0.4, {}, 10, 1)), act::delay(0.3),
         act::call([text] { text->setVisible(false); }),
         act::together({act::scaleTo(0.5, 3), act::fadeOut(0.5)}), act::call([this] { closeView(); })}));
}

// Starts the banner's sound, which is longer than the banner and plays on after it.
void SlotsKittenEnterFeatureWidget::onEnter() {
    PushedWidget::onEnter();
    playSound("SlotsAudio_feature_triggered");
}

// ---- animations of the friend symbols --------------------------------------------------------------------

void SlotsKittenFeaturePage::loadUI() {
    setSize(screenSize());
    sound = "SlotsAudio_item3_2";
    music = "";
    addDimOverlay(*this, 0, -10);
}

bool SlotsKittenFeaturePage::isRetrigger() const {
    return gameView() && gameView()->isFreeSpin();
}

void SlotsKittenFeaturePage::onAnimationFinished() {
    if (!isRetrigger()) return closeView();
    skeletonNode->run(act::sequence({act::fadeOut(0.4), act::call([this] { closeView(); })}));
}

void SlotsKittenThreeDogWidget::loadUI() {
    SlotsKittenFeaturePage::loadUI();
    playOnce(machineResource("Spine/threedog"), size().center());
}

void SlotsKittenThreeDogWidget::onEnter() {
    SlotsKittenFeaturePage::onEnter();
    if (gameView()) viewAs<SlotsKittenGameView>(*gameView()).showShadow(true);
}

// Removes the shadow if no start page follows, as for free spins won during free spins. Otherwise the start
// page uses it.
void SlotsKittenThreeDogWidget::onAnimationFinished() {
    if (isRetrigger()) viewAs<SlotsKittenGameView>(*gameView()).showShadow(false);
    SlotsKittenFeaturePage::onAnimationFinished();
}

void SlotsBearFeatureSpineWidget::loadUI() {
    SlotsKittenFeaturePage::loadUI();
    window_ = add(create<Mask>(machineResource("Spine/mask_full.png")));
    window_->setAnchor(0.5F, 0.5F);
    playOnce(machineResource("Spine/animation"), window_->size().center());
    window_->add(skeletonNode->detach());
}

void SlotsBearFeatureSpineWidget::onEnter() {
    constexpr float WINDOW_OFFSET_Y = 20;
    SlotsKittenFeaturePage::onEnter();
    const float scale = gameView() ? gameView()->tableScale() : 1;
    window_->setScale(scale);
    window_->setPosition(size().center() + Point{0, WINDOW_OFFSET_Y * scale});
}

void SlotsBearFeatureSpineWidget::onAnimationFinished() {
    if (isRetrigger()) return SlotsKittenFeaturePage::onAnimationFinished();
    if (const auto step = flowItem.lock()) step->pauseFlow = false;
}

}  // namespace slots
