/*
 * Gives layouts and widgets of the hall their shared look, translation and touch response. Texts
 * pass through localized(), either one by one or for a whole tree of nodes, and presses pass
 * through onPress(), which puts the click sound before the caller's handler. Nothing is stored
 * here: press and shake effects live as actions on the nodes themselves.
 */
#include "host/widget/HallArt.h"

#include <algorithm>
#include <array>

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "host/platform/LocalizeManager.h"
#include "host/platform/SoundManager.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* FONT = "Avenir-Black";
constexpr float MAX_TITLE_SHARE = 0.82f;
constexpr int PRESS_ACTION = 4712;  // tag of an action

}  // namespace

std::string localized(const std::string& key) {
    return LocalizeManager::sharedInstance().localized(key);
}

std::string vipTierName(int tier) {
    constexpr std::array NAMES{"NON VIP", "BRONZE", "SILVER", "GOLD", "PLATINUM", "DIAMOND"};
    // Clamping keeps at() within the six names: tier 7 gives DIAMOND and -1 gives NON VIP.
    return localized(NAMES.at(static_cast<std::size_t>(std::clamp(tier, 0, 5))));
}

void localizeTexts(Node& root) {
    // The label's current text serves as the key, so call this before filling in names or numbers.
    if (auto* label = dynamic_cast<Label*>(&root); label && !label->text().empty()) {
        label->setText(localized(label->text()));
        if (dynamic_cast<Button*>(root.parent())) {
            label->setMaxWidth(root.parent()->size().width * MAX_TITLE_SHARE);
        }
    }
    for (const auto& child : root.children()) localizeTexts(*child);
}

Ref<Button> createHallButton(const std::string& tone, const std::string& title) {
    const std::string name = "hall_button_" + tone;
    auto button = create<Button>(name + ".png", name + "_on.png", "hall_button_grey.png");
    button->setTitle(localized(title), 26);
    button->title()->setFont(FONT);
    button->title()->setShadow(Color{0, 0, 0, 140}, {0, -2});
    button->title()->setMaxWidth(button->size().width * MAX_TITLE_SHARE);
    return button;
}

void playClickSound() {
    SoundManager::sharedInstance().playMusicEffect("Slots/Audio/SlotsAudio_BtnClick.mp3");
}

void onPress(Node& node, std::function<void()> f) {
    node.onTap([f = std::move(f)] {
        playClickSound();
        f();
    });
    // Buttons get no shrinking here; createHallButton() gives them a separate pressed picture.
    if (dynamic_cast<Button*>(&node)) return;
    // Keeps the scale the node has now, so set it before this call. A node at 0.8 shrinks to 0.76
    // and returns to 0.8.
    node.onTouch([scale = node.scaleX()](Node& touched, const Touch& touch) {
        const bool down = touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Moved;
        // Stops only the previous press effect by its tag; other actions of the node go on.
        touched.stopActions(PRESS_ACTION);
        touched.run(act::scaleTo(0.08, down ? scale * 0.95f : scale), PRESS_ACTION);
    });
}

void setShaking(Node& picture, bool isShaking) {
    // The running actions serve as the state. A caller can therefore repeat the same request every
    // frame without restarting the shake.
    if (isShaking == (picture.actionCount() > 0)) return;
    picture.stopActions();
    // The shake may be stopped halfway, which would leave the picture tilted.
    picture.setRotation(0);
    if (!isShaking) return;
    // The turns of 10, -20, 20 and -10 degrees add up to zero, so rounds don't drift.
    picture.run(
        act::forever(act::sequence({act::delay(1.5), act::rotateBy(0.08, 10), act::rotateBy(0.16, -20),
                                    act::rotateBy(0.16, 20), act::rotateBy(0.08, -10)})));
}

Ref<Label> createHallLabel(const std::string& text, float fontSize) {
    return create<Label>(text, FONT, fontSize);
}

}  // namespace host
