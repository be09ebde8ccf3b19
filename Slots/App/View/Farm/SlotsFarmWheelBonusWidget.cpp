/*
 * Runs a bonus game in which an outer wheel picks an animal and an inner wheel picks which of the
 * prizes is multiplied. onEnter() requests the results of all spins, and results_ queues them
 * until setTargetAngles() takes one for each spin. update() turns the wheels until both stop; then
 * timers lead from the spark through the prize and the marker to onSpinCompleted(). That either
 * frees the button for the next spin or, once an animal has all its markers, leaves the game.
 */
#include "Slots/App/View/Farm/SlotsFarmWheelBonusWidget.h"

#include <cmath>
#include <numbers>

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "engine/particles/ParticleEmitter.h"
#include "engine/widgets/Mask.h"

namespace slots {
namespace {

// Initialized at program start, which is what registers the page under its name; the value itself
// is not needed.
const bool registered = BonusGamePages::all().add<SlotsFarmWheelBonusWidget>("SlotsFarmWheelBonusWidget");

struct Animal {
    int symbol;  // number of the reel symbol whose skeleton and sound the animal uses
    float scale;
    Point offset;
    // Together the three rows of ANIMALS use each number from 0 to 8 once, so nine segments of 40
    // degrees fill the circle.
    std::array<int, 3> segments;  // of the outer wheel, one for each multiplier
};
// Hen, cow and pig in casinofarm.
constexpr std::array ANIMALS{
    Animal{4, 0.8F, {-12, 2}, {2, 5, 8}},
    Animal{1, 0.8F, {-5, 1}, {1, 4, 7}},
    Animal{3, 0.7F, {0, 3}, {0, 3, 6}},
};

struct Multiplier {
    // Differs from the index in MULTIPLIERS, which is the number used in results and prizes:
    // multiplier 0 lies on segment 1.
    int segment;  // on the inner wheel
    Point label;  // relative to the wheel's centre
    float turn;
};
constexpr std::array MULTIPLIERS{
    Multiplier{1, {0, -116}, 180},
    Multiplier{0, {-98, 61}, -60},
    Multiplier{2, {101, 57}, 60},
};

constexpr const char* SHEET = "SlotsFarmWheelBonus.plist";
constexpr double BIG_SEGMENT_DEGREES = 40;
constexpr double SMALL_SEGMENT_DEGREES = 120;
constexpr float WHEEL_SCALE = 0.85F;
constexpr int SHADE_OPACITY = 150;

}  // namespace

// ---- building --------------------------------------------------------------------------------------------

void SlotsFarmWheelBonusWidget::loadUI() {
    SlotsBaseBonusWidget::loadUI();
    music = "SlotsAudio_bonus_bgm";
    // Loaded before the wheels are built, as their sprites are named by picture alone.
    sheet_ = ScopedSpriteSheet(machineResource(SHEET));
    addDimOverlay(*this, SHADE_OPACITY);
    const auto page = add(GameUtil::widgetFromLayoutFile(machineLayout("SlotsFarm_WheelBonusGame")));
    page->setAnchor(0.5F, 0.5F);
    page->setPosition(screenSize().center());
    background_ = need(*page, "Img_wheel_bg");
    arrow_ = need(*background_, "arrow");
    arrow_->run(act::forever(act::sequence({act::scaleTo(0.9, 1.15F), act::scaleTo(0.9, 1)})));
    loadWheels();
    loadMarkers();
    loadPrizes();
    // Needs the button and the covers from loadWheels(), so it cannot move further up.
    setReady(true);
    scheduleUpdate();
    // Keeps the scale set in the layout, so that the opening animation ends at it and not at 1.
    const float scale = background_->scaleX();
    background_->setScale(0);
    background_->run(act::scaleTo(0.3, scale));
}

void SlotsFarmWheelBonusWidget::loadWheels() {
    const auto mask =
        need(*background_, "wheels")->add(create<Mask>(machineResource("slotsFarm_wheelBonus_bg.png")));
    wheels_ = mask->add(create<Node>());
    wheels_->setPosition(mask->toLocal(mask->worldPosition()));
    wheels_->setScale(WHEEL_SCALE);

    bigWheel_ = wheels_->add(create<Sprite>("slotsFarm_wheelBonus_bigWheel.png"));
    bigCover_ = wheels_->add(create<Sprite>("slotsFarm_wheelBonus_bigCover.png"));
    smallWheel_ = wheels_->add(create<Sprite>("slotsFarm_wheelBonus_smallWheel.png"));
    smallCover_ = wheels_->add(create<Sprite>("slotsFarm_wheelBonus_smallCover.png"));
    bigCover_->setVisible(false);
    smallCover_->setVisible(false);
    const auto& factors = app().stateManager->bonusGame().mul;
    for (std::size_t i = 0; i < KIND_COUNT; ++i) {
        // A factor missing from the list is shown as 0 instead of being read past the end.
        const std::string factor = "X " + std::to_string(i < factors.size() ? factors[i] : 0);
        const auto label = smallWheel_->add(create<Label>(factor, GLOBAL_FONT_NAME_IOS(), 35.0F));
        label->setOutline(Color{50, 15, 0}, 2);
        label->setPosition(smallWheel_->size().center() + MULTIPLIERS[i].label);
        label->setRotation(MULTIPLIERS[i].turn);
    }
    wheels_->add(create<Sprite>("slotsFarm_wheelBonus_pointer.png"))->setPosition(0, 70);

    const char* picture = "slotsFarm_wheelBonus_spin.png";
    spinButton_ = wheels_->add(create<Button>(picture, picture, picture));
    spinButton_->setName("wheelSpin");
    spinButton_->onTap([this] { onBtnSpin(); });
    const auto text = spinButton_->add(create<Sprite>("slotsFarm_wheelBonus_spin_text.png"));
    text->setPosition(spinButton_->size().center());
}

void SlotsFarmWheelBonusWidget::loadMarkers() {
    for (std::size_t animal = 0; animal < KIND_COUNT; ++animal) {
        const Animal& look = ANIMALS[animal];
        for (std::size_t i = 0; i < MAX_MARKERS; ++i) {
            // Places are named by animal and position, both from 0: the second place of the third
            // animal is "light_2_1".
            const auto place =
                need(*background_, "light_" + std::to_string(animal) + "_" + std::to_string(i));
            auto marker = place->add(
                create<Skeleton>(machineResource("Spine/animation" + std::to_string(look.symbol))));
            marker->setPosition(place->size().center() + look.offset);
            // Invisible at this scale until showMarker() lets the marker grow.
            marker->setScale(0);
            marker->play("animation3");
            marker->advance(100);  // jumps to the last pose
            markers_[animal][i] = marker;
        }
    }
}

void SlotsFarmWheelBonusWidget::loadPrizes() {
    const auto& chips = app().stateManager->bonusGame().bet;
    for (std::size_t i = 0; i < KIND_COUNT; ++i) {
        Prize& prize = prizes_[i];
        prize.chips = i < chips.size() ? chips[i] : 0;
        prize.label = need<Label>(*background_, "chips_" + std::to_string(i));
        prize.label->setText(std::to_string(prize.chips));
        prize.roll = std::make_unique<SlotsNumberScrollEffect>(
            [label = prize.label](const std::string& text) { label->setText(text); });
        // Sets the number from which the first roll counts, as the label already shows this
        // amount.
        prize.roll->showNumber = static_cast<double>(prize.chips);
    }
}

void SlotsFarmWheelBonusWidget::setReady(bool isReady) {
    spinButton_->setEnabled(isReady);
    arrow_->setVisible(isReady);
    // The covers are hidden when a spin starts, not when the button is freed, so the last result
    // stays marked until the player spins again.
    if (isReady) return;
    bigCover_->setVisible(false);
    smallCover_->setVisible(false);
}

void SlotsFarmWheelBonusWidget::onEnter() {
    SlotsBaseBonusWidget::onEnter();
    sendSelectBonusMessage();
}

// ---- spinning --------------------------------------------------------------------------------------------

void SlotsFarmWheelBonusWidget::receiveSelectBonusMessage(const SlotsMiniBonusSelectBonusMessage& response) {
    // Each spin is a pair of animal and multiplier. Reading stops at an invalid pair, or after the
    // hit that completes an animal, so any later spins are dropped. If MAX_MARKERS were 3, the
    // animals 0, 1, 0, 0, 2 would leave four spins. The queue therefore runs out exactly when
    // onSpinCompleted() leaves the game.
    std::array<std::size_t, KIND_COUNT> hitCounts{};
    bool ends = false;
    for (const auto& spin : response.wheelList) {
        const auto isKind = [](int kind) { return kind >= 0 && kind < static_cast<int>(KIND_COUNT); };
        if (ends || spin.size() < 2 || !isKind(spin[0]) || !isKind(spin[1])) break;
        results_.push_back({static_cast<std::size_t>(spin[0]), static_cast<std::size_t>(spin[1])});
        ends = ++hitCounts[results_.back().animal] == MAX_MARKERS;
    }
    if (!ends) {  // refuses results without an end, as the player could never leave the game
        ExitWithServiceError();
        return;
    }
    hasResponse_ = true;
    // The player may have started the first spin before the response came; the turning wheels then
    // get their target here.
    if (isSpinning_) setTargetAngles(true);
}

void SlotsFarmWheelBonusWidget::onBtnSpin() {
    if (isSpinning_) return;
    setReady(false);
    isSpinning_ = true;
    isStopSoundPlayed_ = false;
    spinSeconds_ = 0;
    playSound("SlotsAudio_wheel");
    // With the results at hand the wheels start towards their target. Otherwise they turn without
    // one until receiveSelectBonusMessage() supplies it.
    if (hasResponse_) {
        setTargetAngles(false);
    } else {
        bigMotion_.start(0);
        smallMotion_.start(0);
    }
}

void SlotsFarmWheelBonusWidget::setTargetAngles(bool isTurning) {
    result_ = results_.front();
    results_.pop_front();
    Random& random = Engine::get().random();
    // Picks a random angle within the wheel's segment, away from its edges.
    const int edge = isTurning ? 5 : 10;
    // Outer segments are centred on multiples of 40 degrees. Animal 1 with multiplier 2 has
    // segment 7, so the angle is 280 plus or minus 15, which stays 5 degrees inside the borders at
    // 260 and 300.
    const double big =
        BIG_SEGMENT_DEGREES * ANIMALS[result_.animal].segments[result_.multiplier] + random.whole(-15, 15);
    // Inner segments begin at multiples of 120 degrees. Multiplier 0 has segment 1, so a wheel
    // started from rest gets 120 + 10 to 120 + 110, inside the range from 120 to 240.
    const double small =
        SMALL_SEGMENT_DEGREES * MULTIPLIERS[result_.multiplier].segment + random.whole(edge, 120 - edge);
    if (isTurning) {
        bigMotion_.setTarget(big);
        smallMotion_.setTarget(small);
    } else {
        bigMotion_.start(big);
        smallMotion_.start(small);
    }
}

void SlotsFarmWheelBonusWidget::update(double dt) {
    if (isSpinning_) turnWheels(dt);
    // Runs without a spin too, because the prizes count up after the wheels have stopped.
    for (Prize& prize : prizes_) prize.roll->update(dt);
}

void SlotsFarmWheelBonusWidget::turnWheels(double dt) {
    spinSeconds_ += dt;
    const bool hasBigStopped = bigMotion_.advance(dt, spinSeconds_, hasResponse_);
    const bool hasSmallStopped = smallMotion_.advance(dt, spinSeconds_, hasResponse_);
    // The first wheel to stop plays the sound; the flag keeps the other one silent until
    // onBtnSpin() resets it.
    if ((hasBigStopped || hasSmallStopped) && !std::exchange(isStopSoundPlayed_, true)) {
        playSound("SlotsAudio_wheel_stop1");
    }
    // The wheels may stop in different frames, so the result waits for both.
    if (hasResponse_ && bigMotion_.hasStopped() && smallMotion_.hasStopped()) {
        isSpinning_ = false;
        bigMotion_.normalizeRotation();
        smallMotion_.normalizeRotation();
        onScrollStopped();
    }
    bigWheel_->setRotation(static_cast<float>(bigMotion_.rotation()));
    smallWheel_->setRotation(static_cast<float>(smallMotion_.rotation()));
}

// ---- results of a spin -----------------------------------------------------------------------------------

void SlotsFarmWheelBonusWidget::onScrollStopped() {
    // Gives the distance from the nearest segment centre, from -20 to 20: a rotation of 270 is 10
    // short of 280 and gives -10. The cover, turned by this much, lies on the segment that won.
    const double inBig = std::remainder(bigMotion_.rotation(), BIG_SEGMENT_DEGREES);
    // Gives the distance from the segment's start, as inner segments begin at multiples of 120:
    // 200 gives 80. std::fmod keeps the sign, so the range from 0 to 120 holds for rotations that
    // are not negative.
    const double inSmall = std::fmod(smallMotion_.rotation(), SMALL_SEGMENT_DEGREES);
    bigCover_->setRotation(static_cast<float>(inBig));
    bigCover_->setVisible(true);
    smallCover_->setRotation(static_cast<float>(inSmall));
    smallCover_->setVisible(true);

    // Finds the middle of the winning inner segment, 100 units from the centre. At 60, half a
    // segment, the angle is 90 degrees and the point is (0, 100), straight up; at 80 it is 70
    // degrees, about (34, 94).
    const double angle = (150 - inSmall) * std::numbers::pi / 180;
    const Point inWheel{static_cast<float>(100 * std::cos(angle)), static_cast<float>(100 * std::sin(angle))};
    const auto spark =
        background_->add(create<ParticleEmitter>(machineResource("SlotsFarm_wheelBonus_particle.plist")), 10);
    // The point is relative to the scaled wheels, but the spark is a child of background_, so it
    // goes through world coordinates.
    spark->setPosition(background_->toLocal(wheels_->toWorld(inWheel)));
    spark->run(
        act::sequence({act::moveTo(0.8, prizes_[result_.multiplier].label->position(), Ease::sineOut()),
                       act::hide(), act::delay(1), act::removeSelf()}));
    // Equals the spark's flight time, so the prize changes when the spark reaches it.
    after(0.8, [this] {
        refreshMultiNum();
        after(1, [this] { showMarker(); });
    });
}

void SlotsFarmWheelBonusWidget::refreshMultiNum() {
    Prize& prize = prizes_[result_.multiplier];
    const auto& factors = app().stateManager->bonusGame().mul;
    const Chips before = prize.chips;
    // Hits on the same multiplier build on each other: 500 with a factor of 2 becomes 1000, then
    // 2000.
    if (result_.multiplier < factors.size()) prize.chips *= factors[result_.multiplier];
    if (prize.chips == before) return;
    prize.label->run(
        act::sequence({act::scaleTo(0.3, 1.5F, Ease::sineOut()), act::scaleTo(0.3, 1, Ease::sineIn())}));
    // Starts the count when the label is back at its normal size, after 0.3 + 0.3 seconds. The
    // reference stays valid because the prize belongs to prizes_.
    after(0.6, [&prize] { prize.roll->showScrollEffect(prize.chips, 1); });
}

void SlotsFarmWheelBonusWidget::showMarker() {
    const Animal& animal = ANIMALS[result_.animal];
    // Counts the new marker as well, so its index is count - 1. It stays in range because
    // receiveSelectBonusMessage() accepts no hit beyond MAX_MARKERS.
    const std::size_t count = ++markerCount_[result_.animal];
    const auto& markers = markers_[result_.animal];
    markers[count - 1]->run(act::scaleTo(0.2, animal.scale));
    after(0.2, [this, &animal, &markers, count] {
        // Plays the animation on all markers this animal has so far, not just on the new one.
        for (std::size_t i = 0; i < count; ++i) markers[i]->play("animation3");
        playSound("SlotsAudio_animation" + std::to_string(animal.symbol));
        after(1, [this] { onSpinCompleted(); });
    });
}

void SlotsFarmWheelBonusWidget::onSpinCompleted() {
    // The same limit that ended the reading of the results, so another spin is offered only while
    // results_ still holds one.
    if (markerCount_[result_.animal] < MAX_MARKERS) {
        setReady(true);
    } else {
        sendLeaveGameMessage();
    }
}

void SlotsFarmWheelBonusWidget::receiveLeaveBonusGameMessage(const SlotsMiniBonusLeaveGameMessage& response) {
    SlotsBaseBonusWidget::receiveLeaveBonusGameMessage(response);
    // Keeps the final prizes on screen for a moment after the response to leaving the game.
    after(2.5, [this] { closeWidget(); });
}

}  // namespace slots
