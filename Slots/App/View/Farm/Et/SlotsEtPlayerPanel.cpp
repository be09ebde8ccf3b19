#include "Slots/App/View/Farm/Et/SlotsEtPlayerPanel.h"

#include "Slots/App/View/Farm/Et/SlotsEtPlayerSprite.h"

namespace slots {

Ref<SlotsPlayerSprite> SlotsEtPlayerPanel::createPlayerSprite(const host::OnlineUserModel& user) {
    return create<SlotsEtPlayerSprite>(user, [this](Id playerId) { openGiftView(playerId); });
}

}  // namespace slots
