#include "Slots/App/View/Kitten/SlotsKittenPlayerPanel.h"

#include "Slots/App/View/Kitten/SlotsKittenConfig.h"
#include "Slots/App/View/Public/SlotsPlayerSprite.h"

namespace slots {

void SlotsKittenPlayerPanel::updatePlayersPos() {
    constexpr float SCALE = 0.72F, DISTANCE = 98, HIGHEST = 180;  // from the middle of the screen
    const Size screen = screenSize();
    const float margin = screen.width / screen.height > 1.7F ? 75 : 50;
    float y = screen.height / 2 + HIGHEST;
    for (const auto& seat : players) {
        seat->setScale(SCALE);
        seat->setPosition(kittenRoom().isPanelLeft ? screen.width - margin : margin, y);
        seat->resetItemsPos();
        y -= DISTANCE;
    }
}

}  // namespace slots
