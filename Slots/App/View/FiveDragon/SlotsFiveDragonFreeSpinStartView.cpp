#include "Slots/App/View/FiveDragon/SlotsFiveDragonFreeSpinStartView.h"

#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/Effect/SlotsItemRain.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsFiveDragonFreeSpinStartView>("SlotsFiveDragonFreeSpinStartView");

constexpr double OPENING = 5;  // seconds from the server's word to the first free spin
constexpr double SKY_COMES = 0.3, DOORS_GO = 1;
constexpr double COUNT_COMES = 3.3, COUNT_STAYS = 0.9;  // in the scripts of the opening
constexpr float OUT_OF_SIGHT = 4000;                    // also while the page is small
constexpr float DROP_HEIGHT = 700;
constexpr double FIRST_DROP = 0.05, DROP_EVERY = 0.1, DROP_TIME = 0.6;
constexpr double COINS_COME = 1.2, COINS_GO = 1.6;
constexpr const char* SCRIPT = "script";

}  // namespace

SlotsFiveDragonFreeSpinStartView::SlotsFiveDragonFreeSpinStartView(SlotsBaseGameView& view)
    : SlotsBaseFreeSpinStartWidget(view), dragonView_(static_cast<SlotsFiveDragonGameView&>(view)) {
    music = "SlotsAudio_freespin_start";
}

void SlotsFiveDragonFreeSpinStartView::init() {
    SlotsBaseFreeSpinStartWidget::init();
    choice_ = add(create<SlotsFreeSpinChoice>([this] { enter(); }));
}

void SlotsFiveDragonFreeSpinStartView::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    imgBg = need(*mainWidget, "page");
    bigDoor = need(*imgBg, "bigDoor");
    imgBg->setCascadeOpacity(true);
    SlotsFreeSpinPageParts::openPage(*imgBg);
    const auto sky = need(*mainWidget, "sky");
    sky->setOpacity(0);
    sky->run(act::fadeIn(SKY_COMES));
    for (int number = 1; number <= DOORS; ++number) prepareDoor(number);
    for (int number = 1; number <= DOORS; ++number) dropIn(*door(number), number);
    addCoins();
}

void SlotsFiveDragonFreeSpinStartView::dropIn(Node& element, int number) {
    const Point rest = element.position();
    element.setPosition(rest + Point{0, OUT_OF_SIGHT});
    element.run(act::sequence({act::delay(FIRST_DROP + (number - 1) * DROP_EVERY),
                               act::moveTo(0, rest + Point{0, DROP_HEIGHT}),
                               act::moveTo(DROP_TIME, rest, Ease::bounceOut())}));
}

// A fountain behind the doors.
void SlotsFiveDragonFreeSpinStartView::addCoins() {
    const auto coins = need(*mainWidget, "shade")->add(create<SlotsItemRain>(SlotsItemRain::Piece::Coin));
    coins->isRain = false;
    coins->run(act::sequence({act::delay(FIRST_DROP), act::call([&rain = *coins] { rain.startRain(); }),
                              act::delay(COINS_COME), act::call([&rain = *coins] { rain.stopRain(); }),
                              act::delay(COINS_GO), act::removeSelf()}));
}

Ref<Node> SlotsFiveDragonFreeSpinStartView::door(int number) const {
    return need(*imgBg, "door" + std::to_string(number));
}

void SlotsFiveDragonFreeSpinStartView::prepareDoor(int number) {
    const auto element = door(number);
    element->setCascadeOpacity(true);
    element->onTap([this, number] { onSelectFreeGames(number); });
    playScript(*element, "animation_selmod" + std::to_string(number));
}

void SlotsFiveDragonFreeSpinStartView::setDoorsEnabled(bool isEnabled) {
    for (int number = 1; number <= DOORS; ++number) door(number)->setTouchEnabled(isEnabled);
}

// ---- the choice ------------------------------------------------------------------------------------------

void SlotsFiveDragonFreeSpinStartView::onSelectFreeGames(int number) {
    setDoorsEnabled(false);
    mode_ = number;
    resources().playMusicEffect("SlotsAudio_BtnClick");
    choice_->send(dragonView_.dragonState().getFreeGamesCount(mode_).value_or(0));
}

void SlotsFiveDragonFreeSpinStartView::enter() {
    dragonView_.openDoor(mode_);
    startAnimation();
    after(OPENING, [this] { closeWidget(); });
}

// ---- the opening -----------------------------------------------------------------------------------------

void SlotsFiveDragonFreeSpinStartView::startAnimation() {
    const Point rest = bigDoor->position();
    bigDoor->setPosition(door(mode_)->position());
    bigDoor->run(act::moveTo(DOORS_GO, rest, Ease::sineInOut()));
    for (int number = 1; number <= DOORS; ++number) {
        stopScript(*door(number));
        door(number)->run(act::fadeOut(DOORS_GO));
    }
    playOpening();
}

void SlotsFiveDragonFreeSpinStartView::playOpening() {
    need(*imgBg, "title")->run(act::fadeOut(0.3));
    const auto shade = need(*mainWidget, "shade");
    shade->setCascadeOpacity(true);
    shade->run(act::fadeOut(OPENING, Ease::in(8)));  // the reels stay out of the way until the end
    bigDoor->setVisible(true);
    playScript(*bigDoor, "animation_modbig" + std::to_string(mode_));
    playSound("SlotsAudio_door");
    need(*imgBg, "won")
        ->run(act::sequence({act::delay(COUNT_COMES), act::scaleTo(0.25, 1, Ease::backOut()),
                             act::delay(COUNT_STAYS), act::fadeOut(0.3)}));
}

void SlotsFiveDragonFreeSpinStartView::playScript(Node& element, const std::string& script) {
    stopScript(element);
    const auto place = element.add(create<Node>());
    place->setName(SCRIPT);
    place->setPosition(element.size().center());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    player.setEffectParentWidget(place);
    player.showScriptEffect(machineResource(script), 0, 0, 0, 0);
}

void SlotsFiveDragonFreeSpinStartView::stopScript(Node& element) {
    if (const auto place = element.childByName(SCRIPT)) place->remove();
}

}  // namespace slots
