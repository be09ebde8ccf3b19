#include "Slots/App/View/Public/SlotsUnlockView.h"

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Common/Text.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Public/SlotsMachinePicture.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr const char* SHEET = "Slots/SlotsCommon/SlotsUnlockView.plist";
constexpr Size PANEL{675, 288};
constexpr Size PICTURE{183, 141};
constexpr Point MACHINE_POSITION{120, 168};

}  // namespace

void SlotsUnlockView::loadUI() {
    sheet_ = ScopedSpriteSheet(SHEET);
    setSize(screenSize());
    addDimOverlay(*this, 180);
    listen<SlotsMachineUnlockMessage>(
        app().notificationCenter, [this](const auto& message) { onUnlockComplete(message.para.machineId); });
    listen<GetUserLevel>(app().notificationCenter, [this](const auto&) {
        // Closes the page if the player's record shows that the machine is unlocked, as the response may have
        // been lost.
        const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName_);
        if (machine && gameData().isUnlocked(*machine))
            post(SlotsMachineUnlockMessage{{.machineId = machineId_, .isAutoDownload = true}});
    });

    const auto dialog = add(create<Sprite>("Common/PromptView/prompt_view_bg2.png"));
    dialog->setPosition(size().center());
    addCloseButton(*dialog, "unlockClose", 35, [this] { remove(); });
    const auto panel = dialog->add(create<Sprite>("Common/PromptView/prompt_message_bg.png"));
    panel->setSlice(30, 30, 30, 30);
    panel->setSize(PANEL);
    panel->setPosition(dialog->size().center() + Point{0, 38});

    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName_);
    if (!machine) return;
    machineId_ = machine->machineId;
    gems_ = machine->unlockNeedCoin;
    addButtons(*dialog);
    panel->add(createMachinePicture(*machine, PICTURE))->setPosition(MACHINE_POSITION);
    const auto badge = panel->add(create<Sprite>("slots_unlock_level_bg.png"));
    badge->setPosition(MACHINE_POSITION.x, 56);
    const auto level = badge->add(create<Label>(
        I18N("IN LEVEL") + " " + std::to_string(machine->unlockNeedLevel), GLOBAL_FONT_NAME_IOS(), 18.0F));
    level->setPosition(badge->size().center());
    level->setMaxWidth(badge->size().width - 30);

    SlotsMachineConfig rules(machineName_);
    rules.readConfig();
    int row = 0;
    for (const auto& line : {machine->descriptionLine1, machine->descriptionLine2, machine->descriptionLine3})
        addDescription(*panel, row++, formatText(I18N(line), {std::to_string(rules.freeSpins)}));
}

// Adds a line of the description. An empty line keeps its row free.
void SlotsUnlockView::addDescription(Node& panel, int row, const std::string& line) {
    if (line.empty()) return;
    constexpr float BULLET_X = 250, TEXT_X = 278, ROW_HEIGHT = 78;
    const float y = PANEL.height / 2 + ROW_HEIGHT * static_cast<float>(1 - row);
    panel.add(create<Sprite>("slots_unlock_point.png"))->setPosition(BULLET_X, y);
    const auto text = panel.add(create<Label>(line, GLOBAL_FONT_NAME_IOS(), 20.0F));
    text->setAnchor(0, 0.5F);
    text->setBox({PANEL.width - TEXT_X - 24, ROW_HEIGHT - 6}, Align::Left);
    text->setPosition(TEXT_X, y);
}

void SlotsUnlockView::addButtons(Node& dialog) {
    const Size box = dialog.size();
    const auto unlock = dialog.add(create<Button>("slots_unlock_btn.png"));
    unlock->setName("unlockMachine");
    unlock->setPosition(box.width / 2, 78);
    unlock->setTitle(I18N("GEMS") + " " + std::to_string(gems_), 25);
    unlock->title()->setPosition(unlock->size().width / 2 + 24, unlock->size().height / 2);
    unlock->title()->setMaxWidth(unlock->size().width - 100);
    unlock->onTap([this] { onUnlockClick(); });
    unlock->setCostly(true);
}

void SlotsUnlockView::onUnlockClick() {
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    if (player && player->getDiamondCount() >= gems_) {
        SlotsCommand().UnlockMachine(machineId_);
    } else {
        host::ScriptProxy::displayStoreView(host::StoreTab::GEMS, "GemsNotEnough");
    }
}

// Closes the dialog when its machine has been unlocked. The lobby updates the machine's tile.
void SlotsUnlockView::onUnlockComplete(Id machineId) {
    if (machineId == machineId_) remove();
}

}  // namespace slots
