/*
 * Fills the screen with a dark page that shows the kinds of crop whose harvest flag is not set.
 * loadUI() reads the flags through wonKey(), which the claim of a ripe crop also uses to set them,
 * so both sides depend on the same key. A tap or the back key leads to onBack(), which plays the
 * opening in reverse and then closes the page.
 */
#include "Slots/App/View/Farm/SlotsFarmUserJackpotHelpWidget.h"

#include <array>

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {
constexpr double TAP_DELAY_SECONDS = 0.5;  // ignores a tap that was meant for a node below the page
constexpr Point FIRST_KIND_POSITION{410, 464};
constexpr std::array<Point, 6> KIND_OFFSETS{
    {{0, 0}, {-1, -51}, {-1, -102.5F}, {-2.5F, -147}, {-1, -195}, {-5.5F, -247.5F}}};
}  // namespace

std::string SlotsFarmUserJackpotHelpWidget::wonKey(int cropType) {
    // The user id gives each player their own flags. Without player info this part of the key is
    // empty.
    const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
    return "Slots" + app().stateManager->roomName() + (player ? player->getUserId() : "") +
           "UserJackpotWonType" + std::to_string(cropType);
}

void SlotsFarmUserJackpotHelpWidget::loadUI() {
    const Size screen = screenSize();
    setSize(screen);
    setName("cropHelp");
    setFill(Color{0, 0, 0, 180});
    setTouchEnabled(true);
    after(TAP_DELAY_SECONDS, [this] {
        onTap([this] { onBack(); });
        onBackKey(*this, [this] { onBack(); });
    });

    background_ = machineResource("Slots_jackpot_tip_bg.png");
    page_ = add(create<Sprite>(background_));
    closedPosition_ = {screen.width, 150};
    page_->setPosition(closedPosition_);
    page_->setScale(0);
    page_->run(act::together({act::moveTo(0.2, screen.center()), act::scaleTo(0.2, 1)}));
    page_->add(create<Sprite>("Slots_jackpot_tip_bg_text.png"))
        ->setPosition(page_->size().center() + Point{-10, 190});
    for (std::size_t kind = 0; kind < KIND_OFFSETS.size(); ++kind) {
        const int type = static_cast<int>(kind);
        if (Engine::get().store().getBool(wonKey(type))) continue;
        // Kinds count from 0 but pictures from 1, so kind 2 uses Slots_jackpot_tip_3.png.
        page_->add(create<Sprite>("Slots_jackpot_tip_" + std::to_string(type + 1) + ".png"), 5)
            ->setPosition(FIRST_KIND_POSITION + KIND_OFFSETS[kind]);
    }
}

void SlotsFarmUserJackpotHelpWidget::onBack() {
    // Ignores a second tap during the closing animation, so closeView() is queued once.
    if (std::exchange(isClosing_, true)) return;
    page_->run(act::together({act::moveTo(0.15, closedPosition_), act::scaleTo(0.15, 0)}));
    // The delay equals the 0.15 seconds that the page takes to shrink.
    run(act::sequence({act::delay(0.15), act::call([this] { closeView(); })}));
}

}  // namespace slots
