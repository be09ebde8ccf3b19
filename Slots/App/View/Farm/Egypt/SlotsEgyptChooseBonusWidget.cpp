/*
 * Drops a wall with two doors onto the reels, plays the opening of the door that is tapped, and
 * closes once two independent events have both happened: the zoom has ended and the server's game
 * has arrived. A tap runs onBtnClick, playLeaveAnimation and openDoor in turn, the last of them
 * from an action in the door's sequence. The doors, the dust and the dark panel are children of
 * the wall, so they move with it and are placed in its coordinates. The zoom belongs to the game
 * view, so onExit has to reset it there.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEgyptChooseBonusWidget.h"

#include "Common/Widget/ShakeForever.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"

namespace slots {
namespace {

const bool registered =
    BonusChoosePages::all().add<SlotsEgyptChooseBonusWidget>("SlotsEgyptChooseBonusWidget");

constexpr const char* WALL = "Slots_bonus_choose_bg.png";
constexpr const char* DOOR = "Slots_bonus_choose_item.png";
constexpr Point WALL_OFFSET{-48, 20};  // from the screen's centre to that of the reels
constexpr float DROP_HEIGHT = 700;
constexpr Point LEFT_DOOR{250, 210};
constexpr Point RIGHT_DOOR{535, 210};
constexpr float DOORSTEP_OFFSET_Y = 160;  // from the door's centre down to the doorstep
constexpr double ZOOM_SECONDS = 3;

// An opening door moves from -1 to -2. There it still covers the darkness at -3 but passes behind
// the sand that openDoor adds at -1.
enum ZOrder { DARKNESS = -3, OPENING_DOOR = -2, DOORS = -1, DUST = 10 };  // the doors lie behind the wall

}  // namespace

SlotsEgyptGameView& SlotsEgyptChooseBonusWidget::egyptView() const {
    return viewAs<SlotsEgyptGameView>(delegate);
}

void SlotsEgyptChooseBonusWidget::loadUI() {
    SlotsBaseChooseBonusWidget::loadUI();
    music = "SlotsAudio_bonus_start";
    sound = "SlotsAudio_bonus_choose";
    imgBg_ = add(create<Sprite>(machineResource(WALL)));
    const Size wall = imgBg_->size();
    imgBg_->setPosition(screenSize().center() + WALL_OFFSET + Point{0, DROP_HEIGHT});
    imgBg_->add(create<Sprite>("Slots_bonus_choose_bg_text.png"), 1)
        ->setPosition(wall.center() + Point{0, 183});
    const auto fires = imgBg_->add(create<Skeleton>(machineResource("Spine/fires")));
    fires->setPosition(wall.center());
    fires->play("doors", true);
    const auto darkness =
        imgBg_->add(create<Panel>(Size{wall.width - 20, wall.height - 20}, BLACK), DARKNESS);
    darkness->setPosition(10, 10);
    addDoor("leftDoor", LEFT_DOOR);
    addDoor("rightDoor", RIGHT_DOOR);
    itemsDropNode_ = imgBg_->add(create<Skeleton>(machineResource("Spine/sand")), DUST);

    // The wall starts DROP_HEIGHT above its place and falls by the same amount, so both uses must
    // stay equal for it to land at WALL_OFFSET.
    imgBg_->run(act::sequence({act::moveBy(0.25, {0, -DROP_HEIGHT}), act::call([this] {
                                   hasLanded_ = true;
                                   showSand({420, 0}, 3);
                               })}));
}

void SlotsEgyptChooseBonusWidget::addDoor(const char* name, Point place) {
    const auto door = imgBg_->add(create<Sprite>(machineResource(DOOR)), DOORS);
    door->setName(name);
    door->setScale(0.95F);
    door->setPosition(place);
    door->onTap([this, &door = *door] { onBtnClick(door); });
}

void SlotsEgyptChooseBonusWidget::onExit() {
    // Does nothing if no zoom was started, so the page can also exit without a chosen door.
    egyptView().resetGameView();
    SlotsBaseChooseBonusWidget::onExit();
}

void SlotsEgyptChooseBonusWidget::showSand(Point place, float scale) {
    itemsDropNode_->setScale(scale);
    itemsDropNode_->setPosition(place);
    itemsDropNode_->play("animation");
}

// ---- opening a door --------------------------------------------------------------------------------------

void SlotsEgyptChooseBonusWidget::onBtnClick(Node& door) {
    // The order of the tests matters: a tap that comes too early stops at the first test and
    // leaves isDoorChosen_ false, so a later tap still counts. The exchange lets the first
    // accepted tap through and blocks further taps on both doors.
    if ((hasLanded_ || isGameKnown_) && !std::exchange(isDoorChosen_, true)) playLeaveAnimation(door);
}

void SlotsEgyptChooseBonusWidget::playLeaveAnimation(Node& door) {
    playSound("SlotsAudio_bonus_enter_room");
    door.setZ(OPENING_DOOR);
    // The door is pressed in for 0.1 seconds and rests for 0.5, then openDoor starts the zoom just
    // as the door begins its rise of 3 seconds. That rise lasts as long as ZOOM_SECONDS, so change
    // the two together.
    door.run(act::sequence({act::together({act::scaleTo(0.1, 0.925F), act::moveBy(0.1, {0, 3})}),
                            act::call([this, &door] {
                                showSand(door.position() - Point{0, DOORSTEP_OFFSET_Y}, 1);
                            }),
                            act::delay(0.5), act::call([this, &door] { openDoor(door); }),
                            act::moveBy(3, {0, 400}, Ease::in(3))}));
}

void SlotsEgyptChooseBonusWidget::openDoor(Node& door) {
    const float x = door.position().x;
    // Passes the door's place as a fraction of the screen: a door at 240 on a screen 960 wide
    // gives 0.25.
    egyptView().zoomInto(door.worldPosition().x / screenSize().width, ZOOM_SECONDS);
    run(shakeForever({3, 3}, 0.07));
    const auto sand = imgBg_->add(create<Skeleton>(machineResource("Spine/loading")), DOORS);
    sand->setScale(0.7F);
    sand->setPosition(x + 220, 150);
    sand->play("animation7");
    after(ZOOM_SECONDS, [this] {
        hasZoomed_ = true;
        closeWhenDone();
    });
}

void SlotsEgyptChooseBonusWidget::enterGameCompleted(const SlotsMiniBonusEnterSucceededMessage&) {
    // The response alone can't close the page, because hasZoomed_ is set only after a door was
    // chosen. It does allow a tap before the wall has landed.
    isGameKnown_ = true;
    closeWhenDone();
}

// Closes when the zoom has ended and the server has sent the game. Until then the screen stays dark.
void SlotsEgyptChooseBonusWidget::closeWhenDone() {
    if (hasZoomed_ && isGameKnown_) closeWidget();
}

}  // namespace slots
