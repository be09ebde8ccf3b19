#include "Slots/App/View/SmallHall/SlotsSkinDialogs.h"

#include <utility>

#include "Common/GlobalConfig.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/view/RXConfirmView.h"

namespace slots {

void handlePresses(Node& node, std::function<void()> onTap, std::function<void()> onLongPress) {
    constexpr double LONG_PRESS_SECONDS = 2;
    node.onTap(nullptr);
    node.onTouch([onTap = std::move(onTap), onLongPress = std::move(onLongPress),
                  timer = std::make_shared<TimerHandle>()](Node& pressed, const Touch& touch) {
        if (touch.phase == TouchPhase::Moved) return;
        const bool isShort = timer->active();
        timer->stop();
        if (touch.phase == TouchPhase::Began) *timer = pressed.after(LONG_PRESS_SECONDS, onLongPress);
        if (touch.phase == TouchPhase::Ended && isShort) onTap();
    });
}

void confirmPauseDownload(const SlotsMachineInfo& machine) {
    auto question = host::RXConfirmView::create(machine.machineShowName + " \n",
                                                I18N("Your game will be ready in seconds."),
                                                host::RXConfirmView::UNHAPPY);
    question->addButton(I18N("PAUSE"), [name = machine.machineName] {
        host::SlotsResourcePackManager::sharedInstance().stopDownloadingResourcePack(name);
    });
    question->show(I18N("CONTINUE"));
}

void confirmRemoveSkin(const SlotsMachineInfo& machine, std::function<void()> onRemoved) {
    confirmRemovePack(host::SlotsResourcePackManager::sharedInstance(), machine.machineName,
                      std::move(onRemoved));
}

void confirmRemovePack(host::DownloadQueue& queue, const std::string& name, std::function<void()> onRemoved) {
    auto question = host::RXConfirmView::create(
        I18N("REMOVE?"), I18N("You can always restore\n and play it again by tapping on it."),
        host::RXConfirmView::UNHAPPY);
    question->addButton(I18N("CANCEL"));
    question->show(I18N("REMOVE"), [&queue, name, onRemoved = std::move(onRemoved)] {
        queue.removeResourcePack(name);
        onRemoved();
    });
}

}  // namespace slots
