#include "Slots/App/View/Public/SlotsUnlockInGameWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Common/Widget/ScopedLocalizedPictures.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "engine/particles/ParticleEmitter.h"

namespace slots {
namespace {

constexpr const char* BACKGROUND = "Slots/SlotsCommon/LevelUp/Slots_unlockInGame_bg.png";
constexpr const char* PLAY = "Slots/SlotsCommon/LevelUp/Slots_unlockInGame_btn.png";
constexpr const char* LOCK = "Slots/SlotsCommon/LevelUp/Slots_unlockInGame_lock.png";
constexpr const char* PARTICLES = "Slots/SlotsCommon/LevelUp/Slots_unlockInGame_particle.plist";
constexpr Size MACHINE_PICTURE{244, 188};  // same size as in the lobby

}  // namespace

void SlotsUnlockInGameWidget::loadUI() {
    const ScopedLocalizedPictures localized;
    setSize(screenSize());
    addDimOverlay(*this, 180);
    const auto background = add(create<Sprite>(BACKGROUND));
    background->setPosition(size().center());
    const Size box = background->size();

    addMachinePicture(*background);
    background->add(create<Sprite>("Slots_unlockInGame_title.png"))
        ->setPosition(box.width / 2, box.height - 30);
    const auto text =
        background->add(create<Label>(I18N("You've unlocked a new game"), GLOBAL_FONT_NAME_IOS(), 24.0F));
    text->setPosition(box.width / 2, box.height - 108);
    text->setMaxWidth(box.width - 100);
    addButtons(*background);
}

void SlotsUnlockInGameWidget::addMachinePicture(Node& background) {
    const Point place = background.size().center();
    background.add(create<ParticleEmitter>(PARTICLES))->setPosition(place);
    const auto picture = background.add(createMachinePicture(machineInfo_, MACHINE_PICTURE));
    picture->setPosition(place);
    const auto lock = picture->add(create<Sprite>(LOCK));
    lock->setPosition(-20, 34);
}

void SlotsUnlockInGameWidget::addButtons(Node& background) {
    const Size box = background.size();
    addCloseButton(background, "newMachineClose", 30, [this] { closeView(); });

    const auto play = background.add(create<Button>(PLAY));
    play->setName("newMachinePlay");
    // Ignores a double tap on the button of the level-up page, which was in the same place.
    play->setChangesPage(true);
    play->setPosition(box.width / 2, 98);
    play->setTitle(I18N("PLAY IT NOW"), language() == LANGUAGETYPE::FRENCH ? 19 : 20);
    play->title()->setMaxWidth(play->size().width - 30);
    play->onTap([this] { onPlayClick(); });
}

// Asks the machine scene to open the hall. The scene removes this notice.
void SlotsUnlockInGameWidget::onPlayClick() {
    edition().leaveMachine(machineInfo_.machineName);
}

}  // namespace slots
