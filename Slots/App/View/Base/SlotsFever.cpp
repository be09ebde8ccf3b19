#include "Slots/App/View/Base/SlotsFever.h"

#include <algorithm>
#include <array>
#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/FigureMoods.h"
#include "Slots/App/View/Base/LivingPicture.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/PassingShow.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/skeleton/SkeletonData.h"

namespace slots {
namespace {

using engine::SkeletonData;

enum Track { LIGHT, GLOW, RISING, FLAMES, MOMENT };

struct Step {
    Chips timesTheBet;
    const char* sound;
};
constexpr std::array STEPS{Step{3, "SlotsAudio_win_effect_1"}, Step{10, "SlotsAudio_win_effect_2"},
                           Step{30, "SlotsAudio_win_effect_3"}};

constexpr const char* NAME = "fever";
constexpr int SKY = 9;  // on the scenery
constexpr int BEHIND_FIGURES = 10;
constexpr int IN_FRONT_OF_SEATS = SlotsWidgetZIndex::SideBar - 1;

Ref<Skeleton> addLayer(Node& parent, int z) {
    const auto layer = parent.add(create<Skeleton>(machineResource("Spine/fever")), z);
    layer->setBlendTime(0.2);
    return layer;
}

}  // namespace

SlotsFever& SlotsFever::of(SlotsBaseGameView& gameView) {
    if (const auto found = std::dynamic_pointer_cast<SlotsFever>(gameView.childByName(NAME))) return *found;
    const auto fever = gameView.add(create<SlotsFever>(gameView));
    fever->setName(NAME);
    fever->scheduleUpdate();
    return *fever;
}

LivingPicture& SlotsFever::scenery() const {
    return delegate_.arena ? *delegate_.arena : delegate_.freeSpinScenery();
}

void SlotsFever::begin() {
    end();
    behind_ = addLayer(scenery(), BEHIND_FIGURES);
    before_ = addLayer(*delegate_.tableLayer, SlotsWidgetZIndex::TableFg + 1);
    standRoundReels();
}

void SlotsFever::end() {
    step_ = 0;
    lossesInARow_ = 0;
    for (auto* layer : {&behind_, &before_}) {
        if (*layer) std::exchange(*layer, nullptr)->remove();
    }
    for (const auto& guest : std::exchange(guests_, {})) guest->remove();
}

void SlotsFever::standRoundReels() {
    const auto& window = delegate_.spinItemsView->itemPanel;
    const Point middle = window->toWorld(window->size().center());
    behind_->setPosition(scenery().toLocal(middle));
    behind_->setScale(delegate_.tableScale());
    before_->setPosition(delegate_.tableLayer->toLocal(middle));
}

void SlotsFever::follow(Chips won) {
    if (!behind_) return;
    const Chips bet = std::max<Chips>(state().getTotalBet(), 1);
    const auto reached =
        std::ranges::count_if(STEPS, [won, bet](const Step& step) { return won >= step.timesTheBet * bet; });
    if (step_ >= reached) return;
    while (step_ < reached) {
        const std::string next = std::to_string(++step_);
        if (!delegate_.arena) {
            invite(scenery(), "skyHot" + next, SKY);
            invite(scenery(), "hot" + next);
        }
        invite(*delegate_.tableFg, "frameHot" + next);
    }
    heatUp();
    if (!delegate_.spinItemsView->isTurning()) sendPasser();
}

void SlotsFever::heatUp() {
    standRoundReels();
    const std::string step = std::to_string(step_);
    behind_->set(LIGHT, "rays" + step, true);
    behind_->set(GLOW, "glow" + step, true);
    before_->set(LIGHT, "lamps", true);
    if (step_ > 1) behind_->set(RISING, "rising", true);
    if (step_ == std::ssize(STEPS)) behind_->set(FLAMES, "flames", true);
    before_->set(MOMENT, "rise", false);
    playSound(nth(STEPS, step_).sound);
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Glad, step_});
}

void SlotsFever::finish() {
    if (!before_ || state().win() == 0) return;
    before_->set(LIGHT, "lamps", true);
    behind_->set(RISING, "rising", true);
    before_->set(MOMENT, "rise", false);
    before_->queue(MOMENT, "run", true);
    playSound("SlotsAudio_win_effect_2");
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Glad, 2});
    for (int visitor = 0; visitor < 2; ++visitor) sendPasser();
}

void SlotsFever::invite(LivingPicture& picture, const std::string& guests, int z) {
    constexpr double COMING = 0.4;
    const std::string skeleton = machineResource("Spine/" + guests);
    if (!Engine::get().files().exists(skeleton + ".json") || !picture.frame()) return;
    const auto guest = guests_.emplace_back(create<Skeleton>(skeleton));
    guest->setComesWhole(true);
    guest->setPosition(0, picture.size().height);
    guest->setScaleX(picture.size().width / picture.frame()->size.width);
    beginLife(*guest);
    picture.add(guest, z);  // as he will be seen: he waits for the pictures that this needs
    guest->setOpacity(0);
    guest->run(act::fadeIn(COMING));
    guest->listen<SlotsMoodMessage>(app().notificationCenter,
                                    [&guest = *guest](const auto& message) { feel(guest, message); });
    // never the same as the host does
    guest->listen<SlotsSendOffMessage>(app().notificationCenter, [&guest = *guest](const auto& message) {
        sendReelsOff(guest, {message.way % SlotsSendOffMessage::WAYS + 1});
    });
}

void SlotsFever::update(double dt) {
    overReels_ = std::max(0.0, overReels_ - dt);
}

void SlotsFever::keepReels(double seconds) {
    overReels_ = std::max(overReels_, seconds);
}

// Each time in another way. What is thrown over the frame comes down before they turn.
void SlotsFever::sendSpinOff() {
    const bool isLast = state().isLastFreeSpin();
    if (!before_ || (!isLast && state().freeSpinsPlayed() > 0)) return;
    standRoundReels();
    if (isLast) announceLastSpin();
    if (delegate_.arena) return;
    const int way = sendOffs_++ % SlotsSendOffMessage::WAYS + 1;
    post(SlotsSendOffMessage{way});
    keepReels(delegate_.tableFg->sendOffTime(way));
}

void SlotsFever::announceSpin() {
    isHeralding_ = false;
    if (!before_) return;
    standRoundReels();
    before_->set(MOMENT, "run", false);
    if (state().isLastFreeSpin()) before_->queue(MOMENT, "last", true);
}

void SlotsFever::sendPasser() {
    constexpr double ON_ITS_WAY = 0.45;
    showVisitor("pass", visits_++, ON_ITS_WAY);
}

void SlotsFever::spinCompleted(bool hasWon) {
    constexpr int MANY_LOSSES = 4;
    lossesInARow_ = hasWon ? 0 : lossesInARow_ + 1;
    if (!before_ || lossesInARow_ < MANY_LOSSES || state().freeSpinCount() == 0) return;
    lossesInARow_ = 0;
    showVisitor("miss", losses_++);
}

void SlotsFever::heraldGame() {
    if (before_) showVisitor("call", games_++);
}

// Each time in another way, from either side. No machine has to have them.
void SlotsFever::showVisitor(const std::string& act, int visit, double moment) {
    constexpr int WAYS = 3;
    const std::string visitor = delegate_.freeSpinPasser();
    const std::string skeleton = machineResource("Spine/" + visitor);
    if (visitor.empty() || !Engine::get().files().exists(skeleton + ".json")) return;
    const std::string animation = act + std::to_string((visit + 1) % WAYS + 1);
    const auto data = Engine::get().dataCache().get<SkeletonData>(skeleton, SkeletonData::load);
    if (!data->animations.contains(animation)) return;
    const auto show = addPassingShow(delegate_, skeleton, delegate_.toLocal(before_->worldPosition()),
                                     IN_FRONT_OF_SEATS, animation);
    if (visit % 2 == 1) show->setScaleX(-show->scaleX());
    show->advance(moment);
    keepReels(show->duration(animation) - moment);
}

void SlotsFever::showWinnerLanding(Point world, int column) {
    if (!isHeralding_) return;
    addPassingShow(delegate_, machineResource("Spine/fever"), delegate_.toLocal(world),
                   SlotsWidgetZIndex::SmallEffect, "burst");
    playSound("SlotsAudio_winner" + std::to_string(column));
}

// The frame shines until all is over.
void SlotsFever::announceLastSpin() {
    constexpr double COMES = 0.4, STANDS = 0.8, GOES = 0.25;
    constexpr float SIZE = 1.33F;
    const auto words = delegate_.add(create<Sprite>("slots_last_spin.png"), SlotsWidgetZIndex::SmallEffect);
    words->setPosition(delegate_.toLocal(before_->worldPosition()));
    words->setScale(2.4F * SIZE);
    words->setOpacity(0);
    words->run(
        act::sequence({act::together({act::fadeIn(0.1), act::scaleTo(0.22, SIZE, Ease::in())}),
                       act::scaleTo(0.08, 1.08F * SIZE), act::scaleTo(0.1, SIZE), act::delay(STANDS),
                       act::together({act::fadeOut(GOES), act::scaleTo(GOES, 1.5F * SIZE, Ease::in())}),
                       act::removeSelf()}));
    keepReels(COMES + STANDS + GOES);
}

}  // namespace slots
