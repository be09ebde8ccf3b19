#include "Common/Widget/Table/CommonSliderWidget.h"

#include <algorithm>

#include "Common/GlobalConfig.h"

namespace slots {
namespace {

constexpr float WIDTH = 64;
constexpr float MIDDLE = WIDTH / 2;
constexpr float TRACK_CAP = 10;  // keeps its shape at both ends
const std::string FOLDER = "Common/SliderWidget/";

}  // namespace

void CommonSliderWidget::init() {
    setSize({WIDTH, screenSize().height});
    setAnchor(0.5F, 0);
    setTouchEnabled(true);
    const auto sub = addStepButton("slidersub", 30, Change::sub);
    addTrack(sub->position().y + sub->size().height / 2 + 10);
    addStepButton("sliderplus",
                  track_->position().y + track_->size().height / 2 + 15 + sub->size().height / 2,
                  Change::plus);
    betLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 28.F));
    betLabel_->setColor(Color{255, 255, 0});
    if (!args_.isRight) betLabel_->setAnchor(0, 0.5F);
    betLabel_->setPosition(args_.isRight ? -70.F : 77.F, ballHeight());
}

Ref<Node> CommonSliderWidget::addStepButton(const std::string& name, float y, Change change) {
    const auto button = add(create<Button>(FOLDER + name + ".png", FOLDER + name + "_on.png"));
    button->setName(name);
    button->setPosition(MIDDLE, y);
    button->setTouchSize({90, 70});
    button->onTap([this, change] { tell(change); });
    return button;
}

void CommonSliderWidget::addTrack(float bottom) {
    track_ = add(create<Sprite>(FOLDER + "slidertrack.png"));
    track_->setPosition(MIDDLE, bottom + track_->size().height / 2);
    track_->setTouchSize({80, track_->size().height + 90});
    track_->onTouch([this](Node&, const Touch& touch) { follow(touch); });
    filled_ = track_->add(create<Sprite>(FOLDER + "sliderprogress.png"));
    filled_->setSlice(0, TRACK_CAP, 0, TRACK_CAP);
    filled_->setAnchor(0.5F, 0);
    filled_->setPosition(track_->size().width / 2, 0);
    ball_ = track_->add(create<Sprite>(FOLDER + "sliderball.png"));
    setPercent(0);
}

void CommonSliderWidget::follow(const Touch& touch) {
    const bool isHeld = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
    ball_->setPicture(FOLDER + (isHeld ? "sliderball_on.png" : "sliderball.png"));
    const double before = percent_;
    setPercent(track_->toLocal(touch.now).y / track_->size().height * 100);
    if (percent_ != before) tell(Change::slider);
}

void CommonSliderWidget::setPercent(double percent) {
    percent_ = std::clamp(percent, 0.0, 100.0);
    const Size track = track_->size();
    const float height = track.height * static_cast<float>(percent_) / 100;
    filled_->setVisible(height > 2 * TRACK_CAP);
    filled_->setSize({track.width, std::max(height, 2 * TRACK_CAP)});
    ball_->setPosition(track.width / 2, height);
}

void CommonSliderWidget::tell(Change change) {
    if (args_.slideHandler) args_.slideHandler(*this, change);
}

void CommonSliderWidget::setBetLabel(const std::string& text) {
    betLabel_->setY(ballHeight());
    betLabel_->setText(text);
}

float CommonSliderWidget::ballHeight() const {
    return track_->position().y + track_->size().height * (static_cast<float>(percent_) / 100 - 0.5F);
}

}  // namespace slots
