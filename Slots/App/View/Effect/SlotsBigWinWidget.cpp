#include "Slots/App/View/Effect/SlotsBigWinWidget.h"

#include <utility>

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Effect/Quake.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr const char* COUNTING_SOUND = "Slots/Audio/SlotsAudio_NumberUp.wav";
constexpr const char* SUM_PLATE = "slots_party_sum.png";
constexpr float COIN_SCALE = 0.7F;  // the hero's deed is seen among them
constexpr double RUSH_TIME = 0.3;
constexpr int SHADE = 180;
constexpr float WORDS_APART = 15;  // their groups, from the middle
constexpr float WORD_SCALE = 0.97F;
constexpr float SUM_WIDTH = 480;
constexpr float SUM_SCALE = 0.85F;

std::string pictureOf(const std::string& word) {
    return "slots_party_" + word + ".png";
}

Ref<Action> bounce() {
    const auto move = [](double time, float y) { return act::moveBy(time, {0, y}); };
    return act::sequence(
        {move(0.05, 20), move(0.05, -20), move(0.05, 10), move(0.05, -10), move(0.03, 5), move(0.03, -5)});
}

}  // namespace

SlotsBigWinWidget::SlotsBigWinWidget(Chips win) : winValue_(win) {
    sound = "SlotsAudio_BigWin";
    mutesMusic = true;
}

void SlotsBigWinWidget::loadUI() {
    setSize(screenSize());
    PushedWidget::loadUI();
    addShade(*this, SHADE, -2);
    show_ = create<SlotsPartyShow>();
    add(show_->createGround(false), -2);
    addCoins();
    add(show_, -1);
    addSum();
    onBackKey(*this, [this] { chipsLable_->skip(); });
    fitPage();
    rushIn("big", -WORDS_APART);
    rushIn("win", WORDS_APART);
    after(RUSH_TIME, [this] { scaleLight(); });
}

void SlotsBigWinWidget::fitPage() {
    const auto page = mainWidget->findByName("page");
    if (!page) return;
    page->setTouchSize(size());  // a tap anywhere
    page->onTap([this] { chipsLable_->skip(); });
    for (const char* name : {"ring", "light"}) {
        if (const auto picture = page->findByName(name)) picture->setScale(0);
    }
    const auto [big, win] = show_->placeWords(pictureOf("big"), pictureOf("win"), WORD_SCALE);
    wearLetters("big", big, -WORDS_APART);
    wearLetters("win", win, WORDS_APART);
}

// The machine's own, where its show has room for them.
void SlotsBigWinWidget::wearLetters(const std::string& word, const SlotsPartyShow::Place& at, float groupY) {
    const auto letters = mainWidget->find<Sprite>(word + "Word");
    const auto echo = mainWidget->find<Sprite>(word + "EchoWord");
    if (!letters || !echo) return;
    for (const auto& sprite : {letters, echo}) {
        sprite->setPicture(pictureOf(word));
        sprite->setScale(at.scale);
        sprite->setRotation(at.rotation);
        letters->setPosition(at.position - Point{0, groupY});
    }
    echo->parent()->setPosition(letters->position());
}

void SlotsBigWinWidget::addSum() {
    const auto at = show_->place("sum");
    sum_ = add(create<Node>(), 5);
    sum_->setPosition(size().center() + at.position);
    sum_->setScale(0);
    sum_->run(act::sequence({act::delay(RUSH_TIME), act::scaleTo(0.2, at.scale, Ease::backOut())}));
    if (Engine::get().pictures().hasFrame(SUM_PLATE)) sum_->add(create<Sprite>(SUM_PLATE));
    chipsLable_ =
        sum_->add(create<SlotsWinNumber>(SlotsWinCounter::inTicks(winValue_, CountingTime::BIG_WIN_TICKS)));
    chipsLable_->fit(SUM_WIDTH, SUM_SCALE);
}

void SlotsBigWinWidget::addCoins() {
    particles_ = add(create<ParticleEmitter>("Slots/SlotsCommon/Slots_BigWin.plist"), -1);
    particles_->setPosition(size().center());
    particles_->stop();
    coinRainWidget_ = add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin), -1);
    coinRainWidget_->isRain = false;
    coinRainWidget_->scale = COIN_SCALE;
    coinRainWidget_->setX(show_->place("hero").position.x);
}

void SlotsBigWinWidget::rushIn(const char* name, float y) {
    const auto page = mainWidget->findByName("page");
    const auto word = mainWidget->findByName(name);
    if (!page || !word) return;
    const Point place = page->size().center() + Point{0, y};
    word->run(act::sequence({act::moveTo(RUSH_TIME, place, Ease::expoIn()), bounce(),
                             act::call([word = word.get()] { SlotsParty::pulse(*word, 1.03F, 1.1); })}));
}

// The words have met.
void SlotsBigWinWidget::scaleLight() {
    if (const auto ring = mainWidget->findByName("ring")) {
        ring->run(act::sequence({act::scaleTo(0.2, 100), act::fadeOut(0.05)}));
    }
    particles_->start();
    burstEcho("bigEcho");
    burstEcho("winEcho");
    sweepLight();
    canAddChips_ = true;
    host::SoundManager::sharedInstance().playMusicEffect(COUNTING_SOUND, true, true);
}

// Behind the words and the hero, which stay clear.
void SlotsBigWinWidget::burstEcho(const char* name) {
    const auto echo = findByName(name);
    if (!echo) return;
    if (echo->parent() != this) {
        const Point place = toLocal(echo->worldPosition());
        add(echo, -2);
        echo->setPosition(place);
    }
    echo->setScale(1);
    echo->setOpacity(100);
    echo->run(act::together({act::scaleTo(0.4, 4), act::fadeOut(0.4)}));
}

void SlotsBigWinWidget::sweepLight() {
    const auto light = mainWidget->findByName("sweep");
    if (!light) return;
    const float width = light->size().width;
    light->setPosition(size().width / 2 - width / 2,
                       light->parent()->size().height / 2 + show_->place("first").position.y);
    light->setOpacity(100);
    light->setVisible(true);
    light->run(act::sequence(
        {act::delay(0.2), act::together({act::moveBy(0.3, {width, 0}, Ease::inOut(0.1)),
                                         act::sequence({act::fadeTo(0.1, 255), act::fadeOut(0.3)})})}));
}

void SlotsBigWinWidget::tick(double dt) {
    if (!canAddChips_) return;
    if (!std::exchange(chipsAdding_, true)) coinRainWidget_->startRain();
    const auto event = chipsLable_->tick(dt);
    if (show_->follow(chipsLable_->shown(), winValue_)) punchSum();
    if (event == SlotsWinCounter::Event::Counted) jolt();
    if (event == SlotsWinCounter::Event::Over) close();
}

void SlotsBigWinWidget::punchSum() {
    const float rest = show_->place("sum").scale;
    sum_->stopActions();
    sum_->run(act::sequence(
        {act::scaleTo(0.08, rest * 1.13F, Ease::out()), act::scaleTo(0.35, rest, Ease::backOut())}));
}

// The whole win has been counted.
void SlotsBigWinWidget::jolt() {
    stopRain();
    mainWidget->run(quake(2));
    burstEcho("bigEcho");
    burstEcho("winEcho");
    sweepLight();
    for (const char* word : {"bigWord", "winWord"}) {
        if (const auto letters = mainWidget->find<Sprite>(word)) SlotsParty::flash(*letters);
    }
    show_->cheer();
}

void SlotsBigWinWidget::stopRain() {
    coinRainWidget_->stopRain();
    host::SoundManager::sharedInstance().stopMusicEffect(COUNTING_SOUND);
}

void SlotsBigWinWidget::onExit() {
    stopRain();
    PushedWidget::onExit();
}

}  // namespace slots
