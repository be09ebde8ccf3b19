#include "Slots/App/View/Farm/Et/SlotsEtPlayerPanel.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Farm/Et/SlotsEtPlayerSprite.h"

namespace slots {

Ref<SlotsPlayerSprite> SlotsEtPlayerPanel::createPlayerSprite(const host::OnlineUserModel& user) {
    return create<SlotsEtPlayerSprite>(user, [this](Id playerId) { openGiftView(playerId); });
}

// On narrow screens the seats shrink until they leave the first and the last reel free; the gift boxes, which
// hover beside them, move onto the dome.
void SlotsEtPlayerPanel::updatePlayersPos() {
    constexpr float SHIP = 104, SHIP_AND_GIFT = 130;
    constexpr float TO_INNER_EDGE = 78;  // from a seat's place
    constexpr float FRAME = 24;          // of the reels, not to be hidden
    SlotsPlayerPanel::updatePlayersPos();
    const float screen = screenSize().width;
    const float room = screen / 2 + config().lineLayerPosition.x - FRAME;
    const float width = room < SHIP_AND_GIFT ? SHIP : SHIP_AND_GIFT;
    const float scale = room < SHIP_AND_GIFT ? std::clamp(room / SHIP, 0.6F, 0.95F) : 1;
    const float x = (room + width * scale) / 2 - TO_INNER_EDGE * scale;
    for (const auto& seat : players) {
        seat->setScale(scale);
        seat->setX(seat->position().x < screen / 2 ? x : screen - x);
        seat->resetItemsPos();
    }
}

}  // namespace slots
