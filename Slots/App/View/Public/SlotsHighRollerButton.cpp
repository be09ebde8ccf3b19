#include "Slots/App/View/Public/SlotsHighRollerButton.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {
namespace {

constexpr const char* LIGHT = "Slots/SlotsCommon/HighRoller/SlotsHighRollerLight.plist";
constexpr const char* FIRE = "Slots/SlotsCommon/HighRoller/SlotsHighRollerFire.plist";
constexpr double PAUSE_BETWEEN_LIGHTS = 120;

const SlotsMachineInfo* machine() {
    return gameData().getMachineInfoByName(app().stateManager->roomName);
}

void play(Sprite& image, const char* pattern, int count, double pause) {
    const auto frames = act::numbered(pattern, 1, count);
    if (!frames.empty())
        image.run(act::forever(act::sequence({act::frames(frames, 0.1), act::delay(pause)})));
}

}  // namespace

SlotsHighRollerButton::SlotsHighRollerButton(Ref<Sprite> idle, Ref<Sprite> fire,
                                             std::function<void()> onToggle)
    : idle_(std::move(idle)), fire_(std::move(fire)), onToggle_(std::move(onToggle)) {
    Engine::get().pictures().addSheet(LIGHT);
    Engine::get().pictures().addSheet(FIRE);
    idle_->onTap([this] { onTap(); });
    fire_->onTap([this] { onTap(); });
    refresh();
}

SlotsHighRollerButton::~SlotsHighRollerButton() {
    Engine::get().pictures().removeSheet(LIGHT);
    Engine::get().pictures().removeSheet(FIRE);
}

void SlotsHighRollerButton::refresh() {
    const bool isUnlocked = app().stateManager->unlockedMultiple() > 0;
    const bool isOn = isUnlocked && app().stateManager->isHighRoller;
    idle_->stopActions();
    fire_->stopActions();
    idle_->setPicture(isUnlocked ? "Slots_highroller.png" : "Slots_highroller_disable.png");
    idle_->setVisible(!isOn);
    fire_->setVisible(isOn);
    if (isOn) play(*fire_, "fire_%d.png", 11, 0);
    if (isUnlocked && !isOn) play(*idle_, "light_%d.png", 9, PAUSE_BETWEEN_LIGHTS);
}

void SlotsHighRollerButton::setTouchEnabled(bool isEnabled) {
    idle_->setTouchEnabled(isEnabled);
    fire_->setTouchEnabled(isEnabled);
}

void SlotsHighRollerButton::onTap() {
    if (app().stateManager->unlockedMultiple() <= 0) {
        showTip();
        return;
    }
    onToggle_();
    refresh();
}

void SlotsHighRollerButton::showTip() {
    Node& bar = *idle_->parent();
    const auto cover = bar.add(create<Panel>(screenSize()), 100);
    cover->setScale(1 / bar.scaleX());
    cover->onTap([cover = cover.get()] { cover->remove(); });

    const auto box = cover->add(create<Sprite>("slots_highroller_tip_bg.png"));
    const Point above = cover->toLocal(idle_->toWorld({idle_->size().width / 2, idle_->size().height}));
    const float halfWidth = box->size().width / 2;
    box->setPosition(std::min(above.x, screenSize().width - halfWidth - 8),
                     above.y + box->size().height / 2 + 6);

    const SlotsMachineInfo* info = machine();
    const Point middle = box->size().center();
    const auto addText = [&](const std::string& text, Node& parent, Point place, float maxWidth) {
        const auto label = parent.add(create<Label>(text, GLOBAL_FONT_NAME_IOS(), 20.0F));
        label->setPosition(place);
        label->setMaxWidth(maxWidth);
        return label;
    };
    const auto badge = box->add(create<Sprite>("slots_highroller_tip_level.png"));
    badge->setPosition(middle);
    const float side = (box->size().width - badge->size().width) / 2 - 16;
    const float offset = (badge->size().width + side) / 2 + 4;
    addText(I18N("UP TO"), *box, middle - Point{offset, 0}, side);
    addText(I18N("UNLOCK"), *box, middle + Point{offset, 0}, side);
    addText(std::to_string(info ? info->highRollerUnlockLevel : 0), *badge, badge->size().center(),
            badge->size().width - 8)
        ->setColor({90, 44, 4});
}

}  // namespace slots
