/*
 * Lets the player choose one of several doors, each standing for a mode of free spins, and plays
 * the opening of the chosen one. A tap locks the doors, stores the mode and sends the request.
 * Only when the request succeeds does the game view learn the mode and the animation start, after
 * which the page closes on a timer. All door animations go through playScript, which keeps at most
 * one script node per element.
 */
#include "Slots/App/View/FiveDragon/SlotsFiveDragonFreeSpinStartView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"
#include "host/widget/SlotsScriptEffect.h"

namespace slots {
namespace {

const bool registered =
    StartPages::all().add<SlotsFiveDragonFreeSpinStartView>("SlotsFiveDragonFreeSpinStartView");

constexpr double OPENING_SECONDS = 5;  // from the server's response until the page closes
constexpr double DOOR_FADE_SECONDS = 1;
constexpr const char* SCRIPT_NODE_NAME = "script";

}  // namespace

SlotsFiveDragonFreeSpinStartView::SlotsFiveDragonFreeSpinStartView(SlotsBaseGameView& view)
    : SlotsBaseFreeSpinStartWidget(view), dragonView_(viewAs<SlotsFiveDragonGameView>(view)) {
    music = "SlotsAudio_freespin_start";
}

void SlotsFiveDragonFreeSpinStartView::init() {
    SlotsBaseFreeSpinStartWidget::init();
    // The request reports back through one of two callbacks: success opens the door, refusal
    // closes the page.
    choice_ = add(create<SlotsFreeSpinChoiceRequest>([this] { onSelectFreeSpinSuccess(); },
                                                     [this] { closeAfterRefusal(); }));
}

void SlotsFiveDragonFreeSpinStartView::loadUI() {
    SlotsBaseFreeSpinStartWidget::loadUI();
    imgBg = need(*mainWidget, "page");
    bigDoor = need(*imgBg, "bigDoor");
    imgBg->setCascadeOpacity(true);
    imgBg->setCostly(true);  // ignores repeated taps that began on an earlier page: the choice is final
    SlotsFreeSpinPageParts::growBackground(*imgBg);
    // prepareDoor is virtual and looks up its nodes in imgBg, so imgBg must be set before this
    // loop.
    for (int number = 1; number <= DOORS; ++number) prepareDoor(number);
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
    // Locks every door before the request goes out, so that no second choice can be made while the
    // answer is pending.
    setDoorsEnabled(false);
    mode_ = number;
    // openingScript builds its name from mode_, so the mode has to be stored first. Loading starts
    // now to use the time until the server answers.
    prefetchSkeleton(openingScript());
    playCommonSound("SlotsAudio_BtnClick");
    // Sends the number of free games that the state lists for this mode, or 0 if it lists none.
    choice_->send(dragonView_.dragonState().getFreeGamesCount(mode_).value_or(0));
}

void SlotsFiveDragonFreeSpinStartView::onSelectFreeSpinSuccess() {
    // The mode is passed on only after success, so a refused choice leaves the view's mode
    // unchanged.
    dragonView_.setFreeSpinMode(mode_);
    startAnimation();
    after(OPENING_SECONDS, [this] { closeWidget(); });
}

// ---- opening a door --------------------------------------------------------------------------------------

void SlotsFiveDragonFreeSpinStartView::startAnimation() {
    // The layout position must be read before the big door jumps to the chosen door, since it is
    // the end point of the move back.
    const Point rest = bigDoor->position();
    bigDoor->setPosition(door(mode_)->position());
    bigDoor->run(act::moveTo(DOOR_FADE_SECONDS, rest));
    for (int number = 1; number <= DOORS; ++number) {
        stopScript(*door(number));
        door(number)->run(act::fadeOut(DOOR_FADE_SECONDS));
    }
    playOpening();
}

void SlotsFiveDragonFreeSpinStartView::playOpening() {
    const auto shade = need(*mainWidget, "shade");
    shade->setCascadeOpacity(true);
    // The fade lasts exactly as long as the page stays open after the response.
    shade->run(act::fadeOut(OPENING_SECONDS));
    bigDoor->setVisible(true);
    playScript(*bigDoor, openingScript());
}

std::string SlotsFiveDragonFreeSpinStartView::openingScript() const {
    return "animation_modbig" + std::to_string(mode_);
}

void SlotsFiveDragonFreeSpinStartView::playScript(Node& element, const std::string& script) {
    // Removes the element's earlier script first; otherwise two nodes would share the name by
    // which stopScript finds them.
    stopScript(element);
    const auto scriptNode = create<Node>();
    scriptNode->setWaitsForPictures(true);
    scriptNode->setName(SCRIPT_NODE_NAME);
    scriptNode->setPosition(element.size().center());
    auto& player = host::SlotsScriptEffect::sharedInstance();
    // The player is a shared instance, so its parent is set anew before each effect; otherwise the
    // effect could land in the node of an earlier call.
    player.setEffectParentWidget(scriptNode);
    player.showScriptEffect(machineResource(script), 0, 0, 0, 0);
    element.add(scriptNode);
}

void SlotsFiveDragonFreeSpinStartView::stopScript(Node& element) {
    // Does nothing if the element has no script, so playScript can call it the first time as well.
    if (const auto scriptNode = element.childByName(SCRIPT_NODE_NAME)) scriptNode->remove();
}

}  // namespace slots
