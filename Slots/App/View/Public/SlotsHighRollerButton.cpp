#include "Slots/App/View/Public/SlotsHighRollerButton.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"

namespace slots {
namespace {

constexpr const char* LIGHT = "Slots/SlotsCommon/HighRoller/SlotsHighRollerLight.plist";
constexpr const char* FIRE = "Slots/SlotsCommon/HighRoller/SlotsHighRollerFire.plist";
constexpr double PAUSE_BETWEEN_LIGHTS = 120;

void play(Sprite& image, const char* pattern, int count, double pause) {
    const auto frames = act::numbered(pattern, 1, count);
    if (!frames.empty())
        image.run(act::forever(act::sequence({act::frames(frames, 0.1), act::delay(pause)})));
}

}  // namespace

SlotsHighRollerButton::SlotsHighRollerButton(Ref<Sprite> idle, Ref<Sprite> fire,
                                             std::function<void()> onToggle)
    : idle_(std::move(idle)),
      fire_(std::move(fire)),
      onToggle_(std::move(onToggle)),
      sheets_{SheetInUse(LIGHT), SheetInUse(FIRE)} {
    idle_->onTap([this] { onTap(); });
    idle_->setCostly(true);
    refresh();
}

void SlotsHighRollerButton::refresh() {
    const bool isUnlocked = edition().unlockedMultiple() > 0;
    const bool isOn = isUnlocked && app().stateManager->isHighRoller();
    idle_->stopActions();
    fire_->stopActions();
    idle_->setPicture(isUnlocked ? "Slots_highroller.png" : "Slots_highroller_disable.png");
    idle_->setOpacity(isOn ? 0 : 255);  // it hears the taps for both
    fire_->setVisible(isOn);
    if (isOn) play(*fire_, "fire_%d.png", 11, 0);
    if (isUnlocked && !isOn) play(*idle_, "light_%d.png", 9, PAUSE_BETWEEN_LIGHTS);
}

void SlotsHighRollerButton::setTouchEnabled(bool isEnabled) {
    idle_->setTouchEnabled(isEnabled);
}

void SlotsHighRollerButton::onTap() {
    if (edition().unlockedMultiple() <= 0) {
        showTip();
        return;
    }
    onToggle_();
    refresh();
}

void SlotsHighRollerButton::showTip() {
    constexpr const char* NAME = "highRollerTip";
    Node& bar = *idle_->parent();
    if (bar.childByName(NAME)) return;
    const auto box = bar.add(create<Sprite>("slots_highroller_tip_bg.png"), 100);
    box->setName(NAME);
    const Size size = box->size();
    box->setPosition(std::min(idle_->position().x, bar.size().width - size.width / 2 - 8),
                     idle_->position().y + (idle_->size().height + size.height) / 2 + 6);

    constexpr float MARGIN = 18;
    const auto badge = box->add(create<Sprite>("slots_highroller_tip_level.png"));
    badge->setPosition(size.width - MARGIN - badge->size().width / 2, size.height / 2 + 6);
    const auto text = box->add(create<Label>(I18N("High stakes open at level"), TextStyle::Caption));
    const float room = size.width - badge->size().width - 2 * MARGIN - 8;
    text->setPosition(MARGIN + room / 2, badge->position().y);
    text->setMaxWidth(room);
    const auto level =
        badge->add(create<Label>(std::to_string(edition().highRollerLevel()), TextStyle::Caption));
    level->setPosition(badge->size().center());
    level->setColor({90, 44, 4});

    box->setCascadeOpacity(true);
    box->run(act::sequence({act::delay(3), act::fadeOut(0.4), act::removeSelf()}));
}

}  // namespace slots
