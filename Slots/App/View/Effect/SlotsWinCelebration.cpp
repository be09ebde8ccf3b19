#include "Slots/App/View/Effect/SlotsWinCelebration.h"

#include <algorithm>
#include <utility>

#include "Common/GlobalConfig.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

constexpr double EARLY_RAIN_AT = 1.3;  // the intro's usual length
constexpr float NUMBER_MARGIN = 80;
constexpr double HERO_AT = 0.4;
constexpr double TITLE_STANDS = 1.6;
constexpr float SOFT_BEAT = 1.07F;
constexpr float STRONG_BEAT = 1.2F;
constexpr float COINS_Y = -216;  // before the hero's waist

// With a hero on its left the title stands right of the middle, as its skeleton is drawn. That takes so much
// width: on narrower screens everything is smaller.
constexpr float WIDTH_WITH_HERO = 1136;
constexpr float TITLE_X = 84;
constexpr float HERO_X = -362;
constexpr float HERO_Y = 6;
constexpr float HERO_SCALE = 0.94F;
constexpr float NUMBER_WIDTH = 680;  // over the foot of his coins
constexpr float LIGHT_SCALE = 2.2F;
constexpr float GROUND_SCALE = 3.1F;

}  // namespace

SlotsWinCelebration::SlotsWinCelebration(const SlotsWinLook& look, Chips win, std::function<void()> onOver)
    : look_(look), win_(win), onOver_(std::move(onOver)) {}

void SlotsWinCelebration::init() {
    Panel::init();
    setSize(screenSize());
    addShade(*this, 80);
    if (look_.hidesReels) addGround();
    onTap([this] { skip(); });

    rain_ = add(create<SlotsItemRain>(look_.piece), -1);
    rain_->isRain = false;
    rain_->scale = look_.pieceScale;
    rain_->piecesATick = look_.piecesATick;
    rain_->setPosition(0, look_.rainY);
    stage_ = add(create<Node>());
    stage_->setPosition(size().center());
    if (look_.hasHero) stage_->setScale(std::min(1.0F, size().width / WIDTH_WITH_HERO));
    addNumber();
    if (look_.hasHero) addHero();
    addTitle();
}

void SlotsWinCelebration::addGround() {
    const auto ground = add(create<Node>(), -2);
    ground->setName("ground");
    ground->setPosition(size().center());
    ground->setScale(GROUND_SCALE);
}

void SlotsWinCelebration::addHero() {
    const auto light = stage_->add(create<Node>(), -1);
    light->setName("rays");
    light->setPosition(TITLE_X, look_.numberY);
    light->setScale(LIGHT_SCALE);
    sparks_ = stage_->add(create<ParticleEmitter>("Slots/SlotsCommon/Slots_BigWin.plist"), -1);
    sparks_->setPosition(TITLE_X, look_.numberY);
    sparks_->stop();

    const auto party = stage_->add(create<Node>(), 1);
    party->setScale(HERO_SCALE);
    party->setPosition(HERO_X, HERO_Y);
    party->add(create<Node>())->setName("hero");
    const auto coins = party->add(create<Sprite>("slots_party_coins.png"));
    coins->setName("coins");
    coins->setPosition(0, COINS_Y);
    hero_ = SlotsParty::dress(*this, HERO_AT);
    if (hero_) SlotsParty::rejoice(*hero_);
}

void SlotsWinCelebration::addTitle() {
    skeletonNode_ = stage_->add(create<Skeleton>(localizedSkeleton(look_.skeleton)));
    skeletonNode_->setPosition(0, look_.skeletonY);
    skeletonNode_->onEnd([this](int, const std::string& animation) {
        if (animation == look_.intro) onAnimationEnd();
    });
    skeletonNode_->play(look_.intro);
    if (!look_.idle.empty()) skeletonNode_->queue(0, look_.idle, true);
    addTitleParts();
}

void SlotsWinCelebration::addTitleParts() {
    title_ = stage_->add(create<Node>());
    title_->setPosition(titleX(), look_.skeletonY);
    for (const auto& [picture, at, y, scale] : look_.title) {
        if (!Engine::get().pictures().hasFrame(picture)) continue;
        const auto part = title_->add(create<Sprite>(picture));
        part->setPosition(0, y);
        part->setOpacity(0);
        part->setScale(scale * 3);
        part->run(act::sequence(
            {act::delay(at), act::together({act::fadeIn(0.08), act::scaleTo(0.2, scale * 0.9F, Ease::in())}),
             act::scaleTo(0.12, scale * 1.07F, Ease::out()), act::scaleTo(0.12, scale)}));
    }
    after(TITLE_STANDS, [this] { beatTitle(SOFT_BEAT); });
}

void SlotsWinCelebration::beatTitle(float strength) {
    const auto beat = [](float by) {
        return act::sequence(
            {act::scaleTo(0.12, by, Ease::out()), act::scaleTo(0.5, 1, Ease::backOut()), act::delay(1.4)});
    };
    title_->stopActions();
    title_->run(act::sequence({beat(strength), act::forever(beat(SOFT_BEAT))}));
}

void SlotsWinCelebration::addNumber() {
    const Point place{titleX(), look_.numberY};
    float room = look_.hasHero ? NUMBER_WIDTH : size().width - NUMBER_MARGIN;
    if (!look_.numberBackground.empty()) {
        numberBackground_ = stage_->add(create<Sprite>(look_.numberBackground), 1);
        numberBackground_->setPosition(place);
        numberBackground_->setVisible(false);
        room = numberBackground_->size().width - NUMBER_MARGIN;
    }
    chipsLable_ =
        stage_->add(create<SlotsWinNumber>(SlotsWinCounter::inSeconds(win_, look_.countingTime)), 2);
    chipsLable_->setPosition(place);
    chipsLable_->fit(room, look_.numberScale);
    chipsLable_->setVisible(false);
}

float SlotsWinCelebration::titleX() const {
    return look_.hasHero ? TITLE_X : 0;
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
    if (numberBackground_) numberBackground_->setVisible(true);
    chipsLable_->setVisible(true);
    if (sparks_) sparks_->start();
    if (!look_.isRainEarly)
        host::SoundManager::sharedInstance().playMusicEffect(look_.countingSound, true, true);
}

void SlotsWinCelebration::tick(double dt) {
    if (!animationFinished_) return;
    if (!std::exchange(chipsAdding_, true) && !look_.isRainEarly) startRain();
    const auto event = chipsLable_->tick(dt);
    const Chips thirds = win_ > 0 ? 3 * chipsLable_->shown() / win_ : 0;
    if (thirds > std::exchange(thirds_, thirds)) beatTitle(STRONG_BEAT);
    if (event == SlotsWinCounter::Event::Counted) {
        stopRain();
        if (hero_) SlotsParty::cheer(*hero_);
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
