#include "host/view/SlotsFestivalGiftsView.h"

#include "engine/scene/Action.h"
#include "host/HostEvents.h"
#include "host/Types.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/HostCommands.h"
#include "host/session/HallFestivalGiftManager.h"
#include "host/session/SessionManager.h"
#include "host/view/RXPromptView.h"
#include "host/widget/HallArt.h"
#include "server/hall/Prices.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* OPEN = "openfestivalgift";

bool isOpenPending() {
    return UserCommand::isPending(OPEN, Json::object());
}

}  // namespace

void SlotsFestivalGiftsView::init() {
    DialogView::init();
    onTapOf("open", [this] { open(); });
    listen<GetFestivalGiftsMessage>(events(), [this](const auto&) { showCount(); });
    // Auto spin can find more gifts while the page is open.
    listen<UpdateFestivalGiftMessage>(events(), [this](const auto&) { showCount(); });
    showCount();
}

void SlotsFestivalGiftsView::showCount() {
    const int count = HallFestivalGiftManager::getFestivalGiftCountFromGames();
    setText("count", std::to_string(count));
    button("open")->setEnabled(count > 0 && !isOpenPending());
}

void SlotsFestivalGiftsView::open() {
    if (isOpenPending()) return;
    UserCommand::request(OPEN, Json::object(),
                         guarded(this, [](SlotsFestivalGiftsView& page, bool success, const Json&) {
                             page.onOpenResult(success);
                         }));
    showCount();
}

void SlotsFestivalGiftsView::onOpenResult(bool success) {
    showCount();
    if (!success) {
        RXPromptView::show("Oops! Please try again later.");
        return;
    }
    const auto present = node("present");
    present->run(act::sequence({act::scaleTo(0.12, 1.2F), act::scaleTo(0.5, 1, Ease::elasticOut())}));
    const auto rain = content()->add(create<Sprite>());
    rain->setPosition(present->position());
    rain->run(act::sequence({ScriptProxy::getChipRainAnimate(), act::removeSelf()}));
    const Chips chips = server::FESTIVAL_GIFT_CHIPS * SessionManager::sharedManager().getRewardMultiplier();
    const auto prize = content()->add(createHallLabel("+" + withCommas(chips), 44));
    prize->setColor(Color{255, 224, 90, 255});
    prize->setOutline(Color{90, 20, 0, 255}, 4);
    prize->setPosition(present->position());
    prize->run(
        act::sequence({act::moveBy(0.9, {0, 90}, Ease::sineOut()), act::fadeOut(0.4), act::removeSelf()}));
}

}  // namespace host
