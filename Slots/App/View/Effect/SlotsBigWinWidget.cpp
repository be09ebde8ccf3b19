#include "Slots/App/View/Effect/SlotsBigWinWidget.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/View/Effect/SlotsWinBackground.h"

namespace slots {
namespace {

constexpr const char* SUM_PLATE = "slots_party_sum.png";
constexpr double RUSH_SECONDS = 0.3;
constexpr int OVERLAY_OPACITY = 180;
constexpr float WORD_OFFSET = 15;  // distance of each word from the middle of the screen
constexpr float SUM_WIDTH = 460;

Ref<Action> bounce() {
    const auto move = [](double time, float y) { return act::moveBy(time, {0, y}); };
    return act::sequence(
        {move(0.05, 20), move(0.05, -20), move(0.05, 10), move(0.05, -10), move(0.03, 5), move(0.03, -5)});
}

}  // namespace

SlotsBigWinWidget::SlotsBigWinWidget(Chips win) : winValue_(win) {
    sound = "SlotsAudio_BigWin";
}

void SlotsBigWinWidget::loadUI() {
    setSize(screenSize());
    PushedWidget::loadUI();
    addDimOverlay(*this, OVERLAY_OPACITY, -2)->onTap([this] { chipsLabel_->skip(); });
    addWinBackground(*this, -2);
    onBackKey(*this, [this] { chipsLabel_->skip(); });

    particles_ = add(create<ParticleEmitter>("Slots/SlotsCommon/Slots_BigWin.plist"), -1);
    particles_->setPosition(size().center());
    particles_->stop();
    coinRainWidget_ = add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin), -1);
    coinRainWidget_->isRain = false;
    coinRainWidget_->sound = "Slots/Audio/SlotsAudio_NumberUp.wav";

    const auto stage = add(createWinCharacters(), -1);
    mainWidget->setScale(stage->scaleX());  // scales the words like the animated figures around them
    const auto sum = create<Node>();
    stage->addToBone("sum", sum);
    if (Engine::get().pictures().hasFrame(SUM_PLATE)) sum->add(create<Sprite>(SUM_PLATE));
    chipsLabel_ =
        sum->add(create<SlotsWinNumber>(SlotsWinCounter::inFrames(winValue_, 300), coinRainWidget_));
    chipsLabel_->fit(SUM_WIDTH);

    for (const char* name : {"ring", "light"}) {
        if (const auto picture = mainWidget->findByName(name)) picture->setScale(0);
    }
    rushIn("big", -WORD_OFFSET);
    rushIn("win", WORD_OFFSET);
    after(RUSH_SECONDS, [this] { scaleLight(); });
}

void SlotsBigWinWidget::rushIn(const char* name, float y) {
    const auto word = mainWidget->findByName(name);
    if (!word) return;
    const Point place = word->parent()->size().center() + Point{0, y};
    word->run(act::sequence({act::moveTo(RUSH_SECONDS, place, Ease::expoIn()), bounce()}));
}

// Plays the effects of the crash of the two words.
void SlotsBigWinWidget::scaleLight() {
    if (const auto ring = mainWidget->findByName("ring")) {
        ring->run(act::sequence({act::scaleTo(0.2, 100), act::fadeOut(0.05)}));
    }
    particles_->start();
    burstEcho("bigEcho");
    burstEcho("winEcho");
    sweepLight();
    chipsLabel_->start([this] { closeView(); });
    coinRainWidget_->startRain();
}

void SlotsBigWinWidget::burstEcho(const char* name) {
    const auto echo = mainWidget->findByName(name);
    if (!echo) return;
    echo->setOpacity(100);
    echo->run(act::together({act::scaleTo(0.4, 4), act::fadeOut(0.4)}));
}

void SlotsBigWinWidget::sweepLight() {
    const auto light = mainWidget->findByName("sweep");
    if (!light) return;
    const float width = light->size().width;
    light->setX(light->position().x - width / 2);
    light->setOpacity(100);
    light->setVisible(true);
    light->run(act::sequence(
        {act::delay(0.2), act::together({act::moveBy(0.3, {width, 0}, Ease::inOut(0.1)),
                                         act::sequence({act::fadeTo(0.1, 255), act::fadeOut(0.3)})})}));
}

}  // namespace slots
