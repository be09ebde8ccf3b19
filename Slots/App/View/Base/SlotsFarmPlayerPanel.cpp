#include "Slots/App/View/Base/SlotsFarmPlayerPanel.h"

#include "Slots/App/View/Base/SlotsFarmPlayerSprite.h"

namespace slots {

Ref<SlotsPlayerSprite> SlotsFarmPlayerPanel::createPlayerSprite(const host::OnlineUserModel& user) {
    return create<SlotsFarmPlayerSprite>(user, [this](Id playerId) { openGiftView(playerId); });
}

void SlotsFarmPlayerPanel::updatePlayersPos() {
    const float scale = seatScale();
    float y = screenSize().height - 140;
    for (const auto& seat : players) {
        seat->setScale(scale);
        seat->setPosition(50 * scale, y);
        seat->resetItemsPos();
        y -= 100;
    }
}

}  // namespace slots
