#include "Slots/App/View/Effect/SlotsBigWinWidget.h"

#include <algorithm>
#include <utility>

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Effect/Quake.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

enum LayoutTag {
    PAGE = 508,
    WORD_BIG = 509,
    WORD_WIN = 513,
    RING = 521,
    LIGHT = 522,
    ECHO_BIG = 529,
    ECHO_WIN = 530,
    SWEEPING_LIGHT = 538
};

constexpr const char* COUNTING_SOUND = "Slots/Audio/SlotsAudio_NumberUp.wav";
constexpr double RUSH_TIME = 0.3;
constexpr int SHADE = 110;        // the room is still seen
constexpr float SUM_WIDTH = 545;  // beside the hero
constexpr float WORDS_FROM = 452;
constexpr float SUM_SCALE = 0.85F;

Ref<Action> bounce() {
    const auto move = [](double time, float y) { return act::moveBy(time, {0, y}); };
    return act::sequence(
        {move(0.05, 20), move(0.05, -20), move(0.05, 10), move(0.05, -10), move(0.03, 5), move(0.03, -5)});
}

}  // namespace

SlotsBigWinWidget::SlotsBigWinWidget(Chips win) : winValue_(win) {
    sound = "SlotsAudio_BigWin";
    showsFigure = true;
}

void SlotsBigWinWidget::loadUI() {
    setSize(screenSize());
    PushedWidget::loadUI();
    addShade(*this, SHADE, -2);
    addCoins();
    chipsLable_ =
        add(create<SlotsWinNumber>(SlotsWinCounter::inTicks(winValue_, CountingTime::BIG_WIN_TICKS)), 5);
    chipsLable_->fit(SUM_WIDTH, SUM_SCALE);
    onBackKey(*this, [this] { chipsLable_->skip(); });
    fitPage();
    rushIn(WORD_BIG, -15);
    rushIn(WORD_WIN, 15);
    after(RUSH_TIME, [this] { scaleLight(); });
}

void SlotsBigWinWidget::fitPage() {
    const auto page = mainWidget->findByTag(PAGE);
    if (!page) return;
    page->setTouchSize(size());  // a tap anywhere
    page->onTap([this] { chipsLable_->skip(); });
    for (const int tag : {RING, LIGHT}) {
        if (const auto picture = page->findByTag(tag)) picture->setScale(0);
    }
    wearLetters(*page);
    if (const auto place = page->findByName("sum")) {
        chipsLable_->setPosition(place->position() + size().center() - page->size().center());
    }
    hero_ = SlotsParty::dress(*page, RUSH_TIME);
    if (hero_) SlotsParty::rejoice(*hero_);
}

// The machine's own. Long words of other languages shrink to what narrow screens have beside the hero.
void SlotsBigWinWidget::wearLetters(Node& page) {
    constexpr std::pair<const char*, const char*> WORDS[] = {{"bigWord", "slots_party_big.png"},
                                                             {"bigEchoWord", "slots_party_big.png"},
                                                             {"winWord", "slots_party_win.png"},
                                                             {"winEchoWord", "slots_party_win.png"}};
    for (const auto& [name, picture] : WORDS) {
        const auto word = page.find<Sprite>(name);
        if (!word || !Engine::get().pictures().hasFrame(picture)) continue;
        word->setPicture(picture);
        word->setScale(std::min(1.0F, (size().width - WORDS_FROM) / word->frame()->trimmed.width));
    }
}

void SlotsBigWinWidget::addCoins() {
    coinRainWidget_ = add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin), -1);
    coinRainWidget_->isRain = false;
    particles_ = add(create<ParticleEmitter>("Slots/SlotsCommon/Slots_BigWin.plist"), -1);
    particles_->setPosition(size().center());
    particles_->stop();
}

void SlotsBigWinWidget::rushIn(int wordTag, float y) {
    const auto page = mainWidget->findByTag(PAGE);
    const auto word = mainWidget->findByTag(wordTag);
    if (!page || !word) return;
    const Point place = page->size().center() + Point{0, y};
    word->run(act::sequence({act::moveTo(RUSH_TIME, place, Ease::expoIn()), bounce(),
                             act::call([word = word.get()] { SlotsParty::pulse(*word, 1.05F, 1.1); })}));
}

// The words have met.
void SlotsBigWinWidget::scaleLight() {
    if (const auto ring = mainWidget->findByTag(RING)) {
        ring->run(act::sequence({act::scaleTo(0.2, 100), act::fadeOut(0.05)}));
    }
    particles_->start();
    burstEcho(ECHO_BIG);
    burstEcho(ECHO_WIN);
    sweepLight();
    canAddChips_ = true;
    host::SoundManager::sharedInstance().playMusicEffect(COUNTING_SOUND, true, true);
}

// Behind the words and the hero, which stay clear.
void SlotsBigWinWidget::burstEcho(int tag) {
    const auto page = mainWidget->findByTag(PAGE);
    const auto echo = mainWidget->findByTag(tag);
    if (!page || !echo) return;
    if (echo->parent() != page.get()) {
        const Point place = page->toLocal(echo->worldPosition());
        page->add(echo, -1);
        echo->setPosition(place);
    }
    echo->setScale(1);
    echo->setOpacity(100);
    echo->run(act::together({act::scaleTo(0.4, 4), act::fadeOut(0.4)}));
}

void SlotsBigWinWidget::sweepLight() {
    const auto light = mainWidget->findByTag(SWEEPING_LIGHT);
    if (!light) return;
    const float width = light->size().width;
    light->setX(size().width / 2 - width / 2);
    light->setOpacity(100);
    light->setVisible(true);
    light->run(act::sequence(
        {act::delay(0.2), act::together({act::moveBy(0.3, {width, 0}, Ease::inOut(0.1)),
                                         act::sequence({act::fadeTo(0.1, 255), act::fadeOut(0.3)})})}));
}

void SlotsBigWinWidget::onEnter() {
    PushedWidget::onEnter();
    host::SoundManager::sharedInstance().setBackgroundMusicVolume(0);
}

void SlotsBigWinWidget::tick(double dt) {
    if (!canAddChips_) return;
    if (!std::exchange(chipsAdding_, true)) coinRainWidget_->startRain();
    const auto event = chipsLable_->tick(dt);
    if (event == SlotsWinCounter::Event::Counted) jolt();
    if (event == SlotsWinCounter::Event::Over) close();
}

// The whole win has been counted.
void SlotsBigWinWidget::jolt() {
    stopRain();
    mainWidget->run(quake(2));
    burstEcho(ECHO_BIG);
    burstEcho(ECHO_WIN);
    sweepLight();
    if (hero_) SlotsParty::cheer(*hero_);
}

void SlotsBigWinWidget::stopRain() {
    coinRainWidget_->stopRain();
    host::SoundManager::sharedInstance().stopMusicEffect(COUNTING_SOUND);
}

void SlotsBigWinWidget::onExit() {
    stopRain();
    host::SoundManager::sharedInstance().setBackgroundMusicVolume(1);
    PushedWidget::onExit();
}

}  // namespace slots
