#include "Slots/App/View/Effect/SlotsWinBackground.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
namespace {

constexpr const char* BACKGROUND_FRAME = "slots_party_world.png";
constexpr Size BACKGROUND_SIZE{359, 179};  // without the soft edge; scaled up to the screen
constexpr float FULL_SCREEN_WIDTH = 1136;  // narrower screens scale everything down

}  // namespace

void addWinBackground(Node& page, int z) {
    if (!Engine::get().pictures().hasFrame(BACKGROUND_FRAME)) return;
    const Size screen = screenSize();
    const auto background = page.add(create<Sprite>(BACKGROUND_FRAME), z);
    background->setPosition(screen.center());
    background->setScale(
        std::max(screen.width / BACKGROUND_SIZE.width, screen.height / BACKGROUND_SIZE.height));
}

Ref<Skeleton> createWinCharacters() {
    const auto stage = create<Skeleton>(app().stateManager ? machineResource("Spine/party")
                                                           : "Slots/SlotsCommon/Spine/party");
    stage->setPosition(screenSize().center());
    stage->setScale(std::min(1.0F, screenSize().width / FULL_SCREEN_WIDTH));
    int track = 0;
    for (const std::string& animation : stage->animations()) stage->set(track++, animation, true);
    return stage;
}

}  // namespace slots
