#include "Common/Widget/Table/CommonSliderWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/TableSlider.h"

namespace slots {
namespace {

constexpr float WIDTH = 64;
constexpr float CENTER_X = WIDTH / 2;
constexpr int BUTTON_Z = 1;  // above the track, whose touch area overlaps the buttons
const std::string FOLDER = "Common/SliderWidget/";

}  // namespace

void CommonSliderWidget::init() {
    setSize({WIDTH, screenSize().height});
    setAnchor(0.5F, 0);
    setTouchEnabled(true);
    const auto sub = addStepButton("slidersub", Change::sub);
    sub->setPosition(CENTER_X, 30);
    addTrack(sub->position().y + sub->size().height / 2 + 10);
    const auto plus = addStepButton("sliderplus", Change::plus);
    plus->setPosition(CENTER_X,
                      track_->position().y + track_->size().height / 2 + 15 + plus->size().height / 2);
    betLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 28.F));
    betLabel_->setColor(Color{255, 255, 0});
    if (!args_.isRight) betLabel_->setAnchor(0, 0.5F);
    betLabel_->setPosition(args_.isRight ? -70.F : 77.F, ballY());
}

// Adds a button on a background that lights up with it.
Ref<Node> CommonSliderWidget::addStepButton(const std::string& name, Change change) {
    const auto backing = add(create<Sprite>("Common/GameButton/game_btn_bg.png"), BUTTON_Z);
    const auto button = backing->add(create<Button>(FOLDER + name + ".png", FOLDER + name + "_on.png"));
    button->setName(name);
    button->setPosition(backing->size().center());
    button->setTouchSize({90, 70});
    button->onTouch([this, change, backing = backing.get()](Node&, const Touch& touch) {
        if (touch.phase == TouchPhase::Moved) return;
        const bool isHeld = touch.phase == TouchPhase::Began;
        backing->setPicture(isHeld ? "Common/GameButton/game_btn_bg_on.png"
                                   : "Common/GameButton/game_btn_bg.png");
        if (touch.phase == TouchPhase::Ended) notify(change);
    });
    return backing;
}

void CommonSliderWidget::addTrack(float bottom) {
    track_ = add(create<TableSlider>(FOLDER + "sliderprogress.png"));
    track_->setPosition(CENTER_X, bottom + track_->size().height / 2);
    track_->onChange([this] { notify(Change::slider); });
}

double CommonSliderWidget::percent() const {
    return track_->percent();
}

void CommonSliderWidget::setPercent(double percent) {
    track_->setPercent(percent);
}

void CommonSliderWidget::notify(Change change) {
    if (args_.slideHandler) args_.slideHandler(*this, change);
}

void CommonSliderWidget::setBetLabel(const std::string& text) {
    betLabel_->setY(ballY());
    betLabel_->setText(text);
}

float CommonSliderWidget::ballY() const {
    return track_->position().y + track_->size().height * (static_cast<float>(percent()) / 100 - 0.5F);
}

}  // namespace slots
