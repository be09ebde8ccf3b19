#include "Slots/App/View/Effect/SlotsWinCelebration.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Effect/Quake.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr double EARLY_RAIN_AT = 1.3;  // the intro's usual length
constexpr float NUMBER_MARGIN = 100;
constexpr double TITLE_STANDS = 1;
constexpr float SOFT_BEAT = 1.03F;
constexpr float STRONG_BEAT = 1.07F;
constexpr float LAST_BEAT = 1.09F;
constexpr double LAST_BEAT_AT = 0.7;  // with the hero and his treasure
constexpr double GALA_COMES = 0.5;
constexpr double CROWN_AT = 0.25;
constexpr Color DUSK{165, 145, 190, 255};  // before which the rays shine
constexpr float SUM_GROWS = 0.025F;        // with each act
constexpr std::array ACT_SOUNDS{"SlotsAudio_win_act1", "SlotsAudio_win_act2", "SlotsAudio_win_act3"};
constexpr float BUTTON_Y = -96;      // from the middle of the sum
constexpr float BUTTON_REACH = 156;  // to its lower edge
constexpr float STAGE_TITLE_Y = 97;  // from the middle of the stage
constexpr float STAGE_TITLE = 0.72F;
constexpr float STAGE_SUM_Y = -79;
constexpr float STAGE_SUM = 1.14F;
constexpr float BUTTON_ROOM = 42;  // which the sum takes when it has been counted
constexpr float STAGE_SUM_WIDTH = 335;
constexpr float STAGE_NUMBER = 1;

}  // namespace

SlotsWinCelebration::SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver)
    : look_(look), win_(win), onOver_(std::move(onOver)) {}

void SlotsWinCelebration::init() {
    Panel::init();
    setSize(screenSize());
    addShade(*this, 80);
    onTap([this] { skip(); });
    setTouchSize({size().width, size().height + 2 * QUAKE_REACH});  // covers the machine while it quakes
    show_ = create<SlotsPartyShow>();
    places_ = places();
    ground_ = add(show_->createGround(look_.isRich), -2);
    addRain();
    add(show_);
    if (look_.isRich) show_->beginRich();
    addStage();
    addTitle();
    addNumber();
}

SlotsWinCelebration::Places SlotsWinCelebration::places() const {
    const auto& pictures = Engine::get().pictures();
    if (!pictures.hasFrame(look_.stage)) {
        const auto plate = pictures.frame(look_.numberBackground);
        return {.sum = show_->place("sum").position,
                .sumWidth = plate ? plate->size.width - NUMBER_MARGIN : STAGE_SUM_WIDTH,
                .sumScale = look_.numberScale};
    }
    const auto title = show_->place("title");
    const float x = title.position.x;
    const float scale = show_->scaleX();
    return {.hasStage = true,
            .title = Point{x, STAGE_TITLE_Y * scale},
            .titleScale = STAGE_TITLE * scale / title.scale,
            .sum = {x, STAGE_SUM_Y * scale},
            .sumSize = STAGE_SUM * scale / show_->place("sum").scale,
            .sumWidth = STAGE_SUM_WIDTH,
            .sumScale = STAGE_NUMBER};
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

void SlotsWinCelebration::addStage() {
    if (!places_.hasStage) return;
    const auto stage = add(create<Sprite>(look_.stage));
    stage->setPosition(size().center() + Point{places_.sum.x, 0});
    stage->setScale(0);
    stage->run(act::scaleTo(0.4, show_->scaleX(), Ease::backOut()));
}

// What only bursts stays behind the hero; a skeleton that is the title itself stands before him.
void SlotsWinCelebration::addTitle() {
    const auto at = show_->place(look_.skeletonAt);
    const auto opening =
        add(create<Skeleton>(localizedSkeleton(look_.skeleton)), look_.title.empty() ? 0 : -1);
    opening->setPosition(size().center() + at.position);
    opening->setScale(at.scale);
    opening->onEnd([this](int, const std::string& animation) {
        if (animation == look_.intro) onAnimationEnd();
    });
    if (look_.title.empty()) {
        show_->standBelow();
    } else {
        // A hero who stands beside the sum would hide one of them.
        const bool isCut = !look_.button.empty() && std::abs(at.position.x) > 1;
        isCrowned_ = !places_.hasStage && !isCut;
        opening->setVisible(isCrowned_);
        if (isCrowned_) after(CROWN_AT, [this] { show_->crown(1); });
    }
    opening->play(look_.intro);
    if (!look_.idle.empty()) opening->queue(0, look_.idle, true);

    title_ = add(create<Node>());
    title_->setPosition(size().center());
    for (const auto& part : look_.title) addTitlePart(part);
    after(TITLE_STANDS, [this] { beatTitle(SOFT_BEAT); });
}

void SlotsWinCelebration::addTitlePart(const SlotsWinLook::TitlePart& part) {
    const auto holder = title_->add(create<Node>());
    const auto picture = holder->add(create<Sprite>(part.picture));
    const bool isWord = part.place != "title";
    const auto at = isWord ? placeWord(part) : show_->place(part.place);
    const float scale = (isWord ? at.scale : at.scale * part.scale) * places_.titleScale;
    holder->setPosition(places_.title.value_or(at.position));
    picture->setRotation(at.rotation);
    picture->setOpacity(0);
    picture->setScale(isWord ? scale * 1.7F : 0);
    picture->run(
        act::sequence({act::delay(part.at),
                       act::together({act::fadeIn(0.08), act::scaleTo(0.16, scale * 0.9F, Ease::in())}),
                       act::scaleTo(0.12, scale * 1.07F, Ease::out()), act::scaleTo(0.12, scale)}));
}

SlotsPartyShow::Place SlotsWinCelebration::placeWord(const SlotsWinLook::TitlePart& part) const {
    const auto& words = look_.title;
    return show_->placeWords(words.front().picture, words.back().picture,
                             part.scale)[part.place == "second" ? 1 : 0];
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
    sum_->setPosition(size().center() + places_.sum);
    sum_->setScale(0);
    if (!places_.hasStage) sum_->add(create<Sprite>(look_.numberBackground));
    sum_->add(create<Sprite>(look_.numberCaption));
    chipsLable_ = sum_->add(create<SlotsWinNumber>(SlotsWinCounter::inSeconds(win_, look_.countingTime)));
    chipsLable_->fit(places_.sumWidth, places_.sumScale);
    addButton();
}

// A tap anywhere does the same. Where the sum lies at the screen's edge, it makes room.
void SlotsWinCelebration::addButton() {
    if (look_.button.empty()) return;
    sum_->setY(std::max(sum_->position().y, BUTTON_REACH));
    button_ = sum_->add(create<Node>());
    button_->setY(BUTTON_Y);
    const auto picture = button_->add(create<Sprite>(look_.button));
    SlotsParty::pulse(*picture, 1.07F, 0.9);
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
    for (const char* sound : ACT_SOUNDS) stopSound(sound);
    host::SoundManager::sharedInstance().stopMusicEffect(look_.countingSound);
}

void SlotsWinCelebration::onAnimationEnd() {
    if (std::exchange(animationFinished_, true)) return;
    beginAct(0);
    if (!look_.isRainEarly)
        host::SoundManager::sharedInstance().playMusicEffect(look_.countingSound, true, true);
}

void SlotsWinCelebration::tick(double dt) {
    if (!animationFinished_) return;
    if (!std::exchange(chipsAdding_, true) && !look_.isRainEarly) startRain();
    const auto event = chipsLable_->tick(dt);
    show_->follow(chipsLable_->shown(), win_);
    const Chips thirds = win_ > 0 ? 3 * chipsLable_->shown() / win_ : 0;
    while (act_ < thirds) beginAct(++act_);  // a tap leads through all that are left at once
    if (event == SlotsWinCounter::Event::Counted) finish();
    if (event == SlotsWinCounter::Event::Over) onOver_();
}

// The fourth is the end: all stands at its largest.
void SlotsWinCelebration::beginAct(Chips act) {
    const auto rise = static_cast<float>(act);
    const float scale = show_->place("sum").scale * places_.sumSize * (1 + SUM_GROWS * rise);
    sum_->stopActions();
    sum_->run(act::sequence(
        {act::scaleTo(0.08, scale * 1.12F, Ease::out()), act::scaleTo(0.3, scale, Ease::backOut())}));
    if (act > 0) beatTitle(STRONG_BEAT);
    if (act == 1) {
        sparks_->start();
        if (!look_.isRich) lightUp();
        if (isCrowned_) show_->crown(2);
    }
    if (act == 2) {
        addRays();
        glowTitle();
    }
    if (act >= std::ssize(ACT_SOUNDS)) return;
    if (act > 0) stopSound(ACT_SOUNDS[act - 1]);
    playSound(ACT_SOUNDS[act]);
}

void SlotsWinCelebration::lightUp() {
    ground_->run(act::sequence({act::delay(GALA_COMES), act::removeSelf()}));
    ground_ = add(show_->createGround(true), -2);
}

// They turn behind the hero, in the machine's own light.
void SlotsWinCelebration::addRays() {
    ground_->run(act::tintTo(0.5, DUSK));
    const auto rays = add(create<Sprite>("slots_party_rays.png"), -2);
    rays->setPosition(size().center() + show_->place("hero").position);
    rays->setBlend(Blend::Add);
    rays->setScale(0);
    rays->run(act::scaleTo(0.6, 4.5F, Ease::out()));
    rays->run(act::forever(act::rotateBy(9, 360)));
}

// Its metal is white-hot.
void SlotsWinCelebration::glowTitle() {
    for (const auto& holder : title_->children()) {
        const auto word = std::dynamic_pointer_cast<Sprite>(holder->children().front());
        if (!word) continue;
        const auto glow = holder->add(create<Sprite>(word->picture()));
        glow->setBlend(Blend::Add);
        glow->setScale(word->scaleX());
        glow->setRotation(word->rotation());
        glow->setOpacity(0);
        glow->run(act::forever(act::sequence({act::fadeTo(0.18, 190, Ease::out()), act::fadeTo(0.42, 20)})));
    }
}

// The whole win has been counted.
void SlotsWinCelebration::finish() {
    stopRain();
    run(quake(2));
    for (const auto& holder : title_->children()) {
        if (const auto word = std::dynamic_pointer_cast<Sprite>(holder->children().front()))
            SlotsParty::flash(*word);
    }
    show_->cheer();
    after(LAST_BEAT_AT, [this] {
        beatTitle(LAST_BEAT);
        run(quake(2));
    });
    if (button_) button_->run(act::scaleTo(0.15, 0, Ease::in()));
    if (places_.hasStage) sum_->run(act::moveBy(0.3, {0, -BUTTON_ROOM * show_->scaleX()}, Ease::backOut()));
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
