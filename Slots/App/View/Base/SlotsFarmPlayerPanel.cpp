#include "Slots/App/View/Base/SlotsFarmPlayerPanel.h"

#include "Slots/App/View/Base/SlotsFarmPlayerSprite.h"

namespace slots {
namespace {
constexpr float BELOW_CORNER = 230;  // the seats' upper edge, below the corner of the reels' frame
}

Ref<SlotsPlayerSprite> SlotsFarmPlayerPanel::createPlayerSprite(const host::OnlineUserModel& user) {
    return create<SlotsFarmPlayerSprite>(user, [this](Id playerId) { openGiftView(playerId); });
}

void SlotsFarmPlayerPanel::updatePlayersPos() {
    const float scale = seatScale();
    float y = screenSize().height / 2 + BELOW_CORNER - 50 * scale;
    for (const auto& seat : players) {
        seat->setScale(scale);
        seat->setPosition(50 * scale, y);
        seat->resetItemsPos();
        y -= 100;
    }
}

}  // namespace slots
