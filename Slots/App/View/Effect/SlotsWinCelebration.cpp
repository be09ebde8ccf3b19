#include "Slots/App/View/Effect/SlotsWinCelebration.h"

#include <utility>

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr double EARLY_RAIN_AT = 1.3;  // the intro's usual length
constexpr float NUMBER_MARGIN = 100;
constexpr double TITLE_STANDS = 1;
constexpr float SOFT_BEAT = 1.03F;
constexpr float STRONG_BEAT = 1.12F;

}  // namespace

SlotsWinCelebration::SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver)
    : look_(look), win_(win), onOver_(std::move(onOver)) {}

void SlotsWinCelebration::init() {
    Panel::init();
    setSize(screenSize());
    addShade(*this, 80);
    onTap([this] { skip(); });
    show_ = create<SlotsPartyShow>();
    add(show_->createGround(look_.isGala), -2);
    addRain();
    add(show_);
    addTitle();
    addNumber();
}

void SlotsWinCelebration::addRain() {
    sparks_ = add(create<ParticleEmitter>("Slots/SlotsCommon/Slots_BigWin.plist"), -1);
    sparks_->setPosition(size().center());
    sparks_->stop();
    rain_ = add(create<SlotsItemRain>(look_.piece), -1);
    rain_->isRain = false;
    rain_->scale = look_.pieceScale;
    rain_->setPosition(show_->place("hero").position.x, look_.rainY);
}

// Bare wings reach behind the hero; a skeleton that is the title itself stands before him.
void SlotsWinCelebration::addTitle() {
    const auto at = show_->place(look_.skeletonAt);
    const auto wings = add(create<Skeleton>(localizedSkeleton(look_.skeleton)), look_.title.empty() ? 0 : -1);
    wings->setPosition(size().center() + at.position);
    wings->setScale(at.scale);
    wings->onEnd([this](int, const std::string& animation) {
        if (animation == look_.intro) onAnimationEnd();
    });
    wings->play(look_.intro);
    if (!look_.idle.empty()) wings->queue(0, look_.idle, true);

    title_ = add(create<Node>());
    title_->setPosition(size().center());
    for (const auto& part : look_.title) addTitlePart(part);
    after(TITLE_STANDS, [this] { beatTitle(SOFT_BEAT); });
}

void SlotsWinCelebration::addTitlePart(const SlotsWinLook::TitlePart& part) {
    if (!Engine::get().pictures().hasFrame(part.picture)) return;
    const auto holder = title_->add(create<Node>());
    const auto picture = holder->add(create<Sprite>(part.picture));
    const bool isWord = part.place != "title";
    const auto at = isWord ? show_->placeWord(part.place, *picture, part.scale) : show_->place(part.place);
    const float scale = isWord ? at.scale : at.scale * part.scale;
    holder->setPosition(at.position);
    picture->setRotation(at.rotation);
    picture->setOpacity(0);
    picture->setScale(isWord ? scale * 1.7F : 0);
    picture->run(
        act::sequence({act::delay(part.at),
                       act::together({act::fadeIn(0.08), act::scaleTo(0.16, scale * 0.9F, Ease::in())}),
                       act::scaleTo(0.12, scale * 1.07F, Ease::out()), act::scaleTo(0.12, scale)}));
}

// Each word round its own middle: as a whole, the title would push its outer words off the screen.
void SlotsWinCelebration::beatTitle(float strength) {
    const auto beat = [](float by) {
        return act::sequence(
            {act::scaleTo(0.12, by, Ease::out()), act::scaleTo(0.5, 1, Ease::backOut()), act::delay(1.4)});
    };
    for (const auto& holder : title_->children()) {
        holder->stopActions();
        holder->run(act::sequence({beat(strength), act::forever(beat(SOFT_BEAT))}));
    }
}

void SlotsWinCelebration::addNumber() {
    sum_ = add(create<Node>());
    sum_->setPosition(size().center() + show_->place("sum").position);
    sum_->setScale(0);
    const auto plate = sum_->add(create<Sprite>(look_.numberBackground));
    if (Engine::get().pictures().hasFrame(look_.numberCaption))
        sum_->add(create<Sprite>(look_.numberCaption));
    chipsLable_ = sum_->add(create<SlotsWinNumber>(SlotsWinCounter::inSeconds(win_, look_.countingTime)));
    chipsLable_->fit(plate->size().width - NUMBER_MARGIN, look_.numberScale);
}

void SlotsWinCelebration::onEnter() {
    Panel::onEnter();
    if (look_.isRainEarly) after(EARLY_RAIN_AT, [this] { startRain(); });
}

// With an early rain the counting sound starts with it, else at the end of the intro.
void SlotsWinCelebration::startRain() {
    rain_->startRain();
    if (look_.isRainEarly)
        host::SoundManager::sharedInstance().playMusicEffect(look_.countingSound, true, true);
}

void SlotsWinCelebration::stopRain() {
    rain_->stopRain();
    host::SoundManager::sharedInstance().stopMusicEffect(look_.countingSound);
}

void SlotsWinCelebration::onAnimationEnd() {
    if (std::exchange(animationFinished_, true)) return;
    sum_->run(act::scaleTo(0.2, show_->place("sum").scale, Ease::backOut()));
    sparks_->start();
    if (!look_.isRainEarly)
        host::SoundManager::sharedInstance().playMusicEffect(look_.countingSound, true, true);
}

void SlotsWinCelebration::tick(double dt) {
    if (!animationFinished_) return;
    if (!std::exchange(chipsAdding_, true) && !look_.isRainEarly) startRain();
    const auto event = chipsLable_->tick(dt);
    show_->follow(chipsLable_->shown(), win_);
    const Chips thirds = win_ > 0 ? 3 * chipsLable_->shown() / win_ : 0;
    if (thirds > std::exchange(thirds_, thirds)) beatTitle(STRONG_BEAT);
    if (event == SlotsWinCounter::Event::Counted) {
        stopRain();
        show_->cheer();
    }
    if (event == SlotsWinCounter::Event::Over) onOver_();
}

void SlotsWinCelebration::skip() {
    if (!animationFinished_ || std::exchange(hasSkipped_, true)) return;
    chipsLable_->skip();
}

void SlotsWinCelebration::onExit() {
    stopRain();
    Panel::onExit();
}

}  // namespace slots
