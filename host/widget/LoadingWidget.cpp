/*
 * Draws three displays for waiting: a full-screen page that moves by endless actions started in
 * init(), a ring that animate() turns by the elapsed time, and a shaded tile whose percentage
 * comes from outside. Their children are created in init(), so the setters may be called only
 * after it.
 */
#include "host/widget/LoadingWidget.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {

constexpr float TILE_EDGE = 4;  // between the edge of a tile and its shade
constexpr int LIGHTS = 9;

// The rotation is relative, so each repetition continues from the angle where the last one ended.
Ref<Sprite> createRotatingSprite(const std::string& picture, double secondsForOneTurn) {
    auto sprite = engine::create<Sprite>(picture);
    sprite->run(act::forever(act::rotateBy(secondsForOneTurn, 360)));
    return sprite;
}

}  // namespace

void LoadingWidget::init() {
    const Size screen = screenSize();
    setSize(screen);
    const Point middle = screen.center();

    add(engine::create<Panel>(screen, Color{14, 4, 40, 255}))->setTouchEnabled(true);
    add(engine::create<Sprite>("Hall/HallRes/hall_loading.png"))->setPosition(middle);
    auto rays = add(createRotatingSprite("hall_rays.png", 24));
    rays->setPosition(middle.x, middle.y + 60);
    rays->setBlend(Blend::Add);
    rays->setOpacity(120);
    auto logo = add(engine::create<Sprite>("hall_loading_logo.png"));
    logo->setPosition(middle.x, middle.y + 60);
    logo->run(act::forever(act::sequence(
        {act::scaleTo(0.9, 1.04f, Ease::sineInOut()), act::scaleTo(0.9, 1, Ease::sineInOut())})));

    // The lights form a row centred on the screen: with 9 lights and i / 2 rounded down to 4, the
    // offsets run from -136 to 136.
    for (int i = 0; i < LIGHTS; ++i) {
        auto light = add(engine::create<Sprite>("hall_light.png"));
        light->setPosition(middle.x + static_cast<float>(i - LIGHTS / 2) * 34, middle.y - 190);
        light->setOpacity(60);
        // The first delay stands outside the endless part and runs once, so each light stays 0.1
        // seconds behind its left neighbour. One cycle takes 0.15 + 0.45 + (0.9 - 0.3) = 1.2
        // seconds for every light, which keeps the wave in step.
        light->run(act::sequence(
            {act::delay(i * 0.1), act::forever(act::sequence({act::fadeTo(0.15, 255), act::fadeTo(0.45, 60),
                                                              act::delay(LIGHTS * 0.1 - 0.3)}))}));
    }
    auto text = add(createHallLabel(localized("LOADING..."), 22));
    text->setPosition(middle.x, middle.y - 235);
    text->setColor(Color{255, 226, 150, 255});
}

void CommonLoadingWidget::init() {
    setTag(NODE_TAG);
    setSize(area_);
    setAnchor(0.5f, 0.5f);
    ring_ = add(engine::create<Sprite>("hall_spinner.png"));
    ring_->setPosition(area_.center());
    // Comes after ring_ is created, because animate() uses it without a check.
    setAnimated(true);
    tips_ = add(createHallLabel("", 24));
    tips_->setPosition(area_.width / 2, area_.height / 2 - 70);
}

void CommonLoadingWidget::animate(double dt) {
    constexpr double DEGREES_PER_SECOND = 300;
    // Scaled by dt, so the speed doesn't depend on the frame rate: 0.02 seconds turn the ring by 6
    // degrees.
    ring_->setRotation(ring_->rotation() + static_cast<float>(dt * DEGREES_PER_SECOND));
}

void CommonLoadingWidget::setTips(const std::string& text) {
    tips_->setText(localized(text));
}

SmallLoadingProgressWidget::SmallLoadingProgressWidget(Size tile) {
    setSize(tile);
}

void SmallLoadingProgressWidget::init() {
    const Point middle = size().center();
    const auto shade = add(engine::create<Sprite>("hall_tile_shade.png"));
    shade->setSlice(25, 25, 25, 25);
    shade->setSize({size().width - 2 * TILE_EDGE, size().height - 2 * TILE_EDGE});
    shade->setPosition(middle + Point{0, 1});
    const auto ring = add(engine::create<Sprite>("hall_ring.png"));
    ring->setPosition(middle);
    // Limits the ring to 70% of the tile's height but never enlarges it: a ring of 140 in a tile
    // of 100 gets the scale 0.5. The inner max() prevents a division by zero if the picture has no
    // height.
    ring->setScale(std::min(1.f, size().height * 0.7f / std::max(1.f, ring->size().height)));
    // The bar and the number are children of the ring, so they shrink with it and are placed in
    // its coordinates.
    filled_ = ring->add(engine::create<ProgressBar>("hall_ring_full.png", ProgressBar::Kind::Radial));
    filled_->setPosition(ring->size().center());
    number_ = ring->add(createHallLabel("0%", 26));
    number_->setPosition(ring->size().center());
}

void SmallLoadingProgressWidget::setProgress(int percent) {
    percent = std::clamp(percent, 0, 100);
    filled_->setPercent(percent);
    number_->setText(std::to_string(percent) + "%");
}

}  // namespace host
