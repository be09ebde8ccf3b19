#include "Slots/App/View/Public/SlotsHighRollerButton.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "engine/widgets/FrameAnimation.h"

namespace slots {
namespace {

constexpr const char* GLINT_SHEET = "Slots/SlotsCommon/HighRoller/SlotsHighRollerLight.plist";
constexpr const char* FIRE_SHEET = "Slots/SlotsCommon/HighRoller/SlotsHighRollerFire.plist";
constexpr double GLINT_INTERVAL_SECONDS = 120;

void play(Sprite& image, const char* pattern, int count, double pause) {
    const auto frames = act::numberedFrames(pattern, 1, count);
    if (!frames.empty())
        image.run(act::forever(act::sequence({act::frames(frames, 0.1), act::delay(pause)})));
}

}  // namespace

SlotsHighRollerButton::SlotsHighRollerButton(Ref<Sprite> idle, Ref<Sprite> fire,
                                             std::function<void()> onToggle)
    : idle_(std::move(idle)),
      fire_(std::move(fire)),
      onToggle_(std::move(onToggle)),
      sheets_{ScopedSpriteSheet(GLINT_SHEET), ScopedSpriteSheet(FIRE_SHEET)} {
    idle_->onTap([this] { onTap(); });
    idle_->setCostly(true);
    refresh();
}

void SlotsHighRollerButton::refresh() {
    const bool isUnlocked = edition().checkHighRoller() > 0;
    idle_->setPicture(isUnlocked ? "Slots_highroller.png" : "Slots_highroller_disable.png");
    showHighRollerButtonAnimation(isUnlocked);
}

void SlotsHighRollerButton::showHighRollerButtonAnimation(bool isUnlocked) {
    const bool isOn = isUnlocked && app().stateManager->isHighRoller();
    idle_->stopActions();
    fire_->stopActions();
    // Makes the picture transparent instead of hiding it, as it receives the taps for both pictures.
    idle_->setOpacity(isOn ? 0 : 255);
    fire_->setVisible(isOn);
    if (isOn) play(*fire_, "fire_%d.png", 11, 0);
    if (isUnlocked && !isOn) play(*idle_, "light_%d.png", 9, GLINT_INTERVAL_SECONDS);
}

void SlotsHighRollerButton::setTouchEnabled(bool isEnabled) {
    idle_->setTouchEnabled(isEnabled);
}

void SlotsHighRollerButton::onTap() {
    if (edition().checkHighRoller() <= 0) {
        if (gameData().playerUnlockLevel() < edition().highRollerLevel()) showHighRollerTip();
        return;
    }
    onToggle_();
    refresh();
}

// Shows the level that unlocks high-roller mode, until the next tap anywhere.
void SlotsHighRollerButton::showHighRollerTip() {
    constexpr const char* NAME = "highRollerTip";
    Node& bar = *idle_->parent();
    if (bar.childByName(NAME)) return;
    const float scale = screenSize().width / bar.size().width;
    const auto panel = bar.add(create<Panel>(Size{bar.size().width, screenSize().height / scale}), 100);
    panel->setName(NAME);
    panel->onTap([&tip = *panel] { tip.remove(); });

    const auto box = panel->add(create<Sprite>("slots_highroller_tip_bg.png"));
    box->setPosition(bar.size().width / 2, idle_->position().y + idle_->size().height / 2 + 35);
    const auto badge = create<Sprite>("slots_highroller_tip_level.png");
    const auto level =
        badge->add(create<Label>(std::to_string(edition().highRollerLevel()), GLOBAL_FONT_NAME_IOS(), 20.0F));
    level->setPosition(badge->size().center());
    level->setColor({90, 44, 4});

    const auto put = [&](const Ref<Node>& part, float x, float anchor = 0) {
        box->add(part);
        part->setAnchor(anchor, 0.5F);
        part->setPosition(x, box->size().height / 2);
    };
    put(create<Label>(I18N("UP TO"), GLOBAL_FONT_NAME_IOS(), 20.0F), 18);
    put(badge, 158, 1);
    put(create<Label>(I18N("UNLOCK"), GLOBAL_FONT_NAME_IOS(), 20.0F), 172);
}

}  // namespace slots
