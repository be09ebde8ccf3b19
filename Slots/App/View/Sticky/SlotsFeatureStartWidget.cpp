#include "Slots/App/View/Sticky/SlotsFeatureStartWidget.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

// Start page whose texts appear and disappear without an animation.
class SlotsRomaFeatureStartWidgetLocalized : public SlotsFeatureStartWidget {
  public:
    using SlotsFeatureStartWidget::SlotsFeatureStartWidget;

  protected:
    void showText(Sprite& text) override { text.setScale(0.8F); }
    void hideText(Sprite& text) override { text.setVisible(false); }
};

const bool registered =
    StartPages::all().add<SlotsFeatureStartWidget>("SlotsAladdinFeatureStartWidget") &&
    StartPages::all().add<SlotsRomaFeatureStartWidgetLocalized>("SlotsRomaFeatureStartWidgetLocalized");

constexpr const char* STAND_BY_SOUND = "SlotsAudio_freespin_startconditon";  // spelled like the file
constexpr int SHADE_OPACITY = 200;
constexpr float COUNT_SCALE = 0.8F;
constexpr int CONTROLS_Z = 10;

}  // namespace

void SlotsFeatureStartWidget::loadUI() {
    shade_ = addDimOverlay(*this, SHADE_OPACITY);
    loadPanel();
    loadControls();
    music = "";  // the animation has its own sounds instead
    sound = "SlotsAudio_freespin_start";
}

void SlotsFeatureStartWidget::loadPanel() {
    panel_ = add(create<Panel>(screenSize()));
    panel_->setAnchor(0.5F, 0.5F);
    panel_->setPosition(screenSize().center() +
                        Point{config().freespinStartPosX, config().freespinStartPosY});
    panel_->setScale(config().freespinStartScale);
    skeleton_ = panel_->add(create<Skeleton>(machineResource("Spine/freeSpinStart")));
    skeleton_->setPosition(panel_->size().center());
    skeleton_->onEnd([this](int track, const std::string&) { onAnimationEnd(track); });
    skeleton_->set(BEGIN, "animation", false);
}

void SlotsFeatureStartWidget::loadControls() {
    const Point middle = panel_->size().center();
    btnStart_ = panel_->add(create<Button>("Slots_freespin_start_btn.png"), CONTROLS_Z);
    btnStart_->setName("start");
    btnStart_->setPosition(middle + config().freespinStartbtnPosDelta);
    count_ = panel_->add(
        create<BitmapLabel>(SlotsFreeSpinPageParts::COMMON_NUMBERS, std::to_string(state().freeSpinCount())),
        CONTROLS_Z);
    count_->setPosition(middle + config().freespinStartNumPosDelta);
    for (const Ref<Node>& control : {Ref<Node>(btnStart_), Ref<Node>(count_)}) {
        control->setScale(0);
        control->setVisible(false);
    }
}

void SlotsFeatureStartWidget::onAnimationEnd(int track) {
    if (track == BEGIN) waitForStart();
    if (track == FINISH) closeView();
}

void SlotsFeatureStartWidget::waitForStart() {
    skeleton_->set(STAND_BY, "animation2", true);
    standBySound_ = loopSound(STAND_BY_SOUND);
    texts_ = SlotsFreeSpinPageParts::addTexts(*panel_, *btnStart_, config().room.startPage,
                                              config().freeSpinStartPagePos);
    for (const auto& text : texts_) showText(*text);
    btnStart_->setVisible(true);
    btnStart_->onTap([this] { onFreeSpinStart(); });
    btnStart_->run(act::sequence(
        {act::scaleTo(0.3, 1), act::call([this] { SlotsFreeSpinPageParts::startPulse(*btnStart_, 1); })}));
    count_->setVisible(true);
    count_->run(act::scaleTo(0.3, COUNT_SCALE));
}

void SlotsFeatureStartWidget::showText(Sprite& text) {
    text.setScale(0);
    text.run(act::scaleTo(0.3, 1));
}

void SlotsFeatureStartWidget::hideText(Sprite& text) {
    text.stopActions();
    text.run(act::sequence({act::fadeOut(0.2), act::removeSelf()}));
}

void SlotsFeatureStartWidget::onFreeSpinStart() {
    btnStart_->setVisible(false);
    count_->setVisible(false);
    for (const auto& text : texts_) hideText(*text);
    standBySound_.reset();
    delegate.freeSpinStart();
    skeleton_->clearAll();
    skeleton_->set(FINISH, "animation3", false);
    shade_->run(act::fadeOut(2));
    playSound("SlotsAudio_freespin_startfinish");
}

}  // namespace slots
