#include "Common/TableGameUtil.h"

#include <fmt/format.h>

#include "Common/GameLog.h"
#include "Common/Widget/Table/TableTips.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"

namespace slots::TableGameUtil {

namespace {

// Common part of all addresses of the avatar service.
constexpr std::string_view AVATAR_SERVICE = "//graph.";
constexpr std::string_view LARGE_AVATAR = "type=large";

auto currentClient() {
    return host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
}

void confirmStandUp() {
    host::ModalViewManager::sharedInstance().showWidget(
        create<ExitWidget>("Are you sure to stand up?", standUp));
}

}  // namespace

std::optional<Card> GetCard(int index) {
    if (index < 0 || index > 51) return {};
    return Card{index % 4 + 1, index / 4 + 1};
}

std::string GetCardByChinese(const Card& card) {
    static constexpr const char* suits[] = {"方块", "梅花", "红桃", "黑桃"};
    static constexpr const char* ranks[] = {"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    if (card.suit < 1 || card.suit > 4 || card.rank < 1 || card.rank > 13) return {};
    return std::string(suits[card.suit - 1]) + ranks[card.rank - 1];
}

std::string getChipsImageByValue(Chips value) {
    constexpr std::string_view units = "kmb";
    double shown = static_cast<double>(value);
    std::string unit;
    for (std::size_t step = 0; step < units.size() && shown >= 1000; ++step) {
        shown /= 1000;
        unit = units[step];
    }
    return fmt::format("{:.14g}{}", shown, unit);
}

void flyChips(Node& parent, Point startPos, Point endPos) {
    const auto chip = parent.add(create<Sprite>("Common/common_sendchips_icon.png"), 10);
    chip->setPosition(startPos);
    chip->run(act::sequence({act::moveTo(1, endPos), act::removeSelf()}));
}

bool InsidePolygon(const std::vector<Point>& points, Point position) {
    bool isLeftOfSome = false;
    bool isRightOfSome = false;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Point from = points[(i + points.size() - 1) % points.size()];
        const Point to = points[i];
        const float side = (position.x - from.x) * (to.y - from.y) - (position.y - from.y) * (to.x - from.x);
        isRightOfSome = isRightOfSome || side > 0;
        isLeftOfSome = isLeftOfSome || side < 0;
    }
    return !isLeftOfSome || !isRightOfSome;
}

void onSitdown(Chips minCarryChips) {
    const auto client = currentClient();
    if (!client) return;
    const auto playerId = client->getPlayerId();
    if (playerId > 0) {
        confirmStandUp();
    } else if (playerId == -1) {
        const auto* player = host::SessionManager::sharedManager().getPlayerInfo();
        if (!player) return;
        if (player->getChipsNumber() >= minCarryChips) {
            client->sitDown();
        } else {
            onShop();
        }
    } else {
        printTestMessage("myPlayerId = {}", playerId);
    }
}

void standUp() {
    if (const auto client = currentClient()) client->standUp();
}

void onShop() {
    if (host::SessionManager::sharedManager().getLuckySpinCount() > 0) {
        host::ModalViewManager::sharedInstance().showWidget(create<DailyBonusTips>());
        return;
    }
    host::ScriptProxy::displayStoreView(host::StoreTab::CHIPS, "InGameGetChips");
}

HeadIcon handleHeadIcon(const std::string& iconUrl) {
    if (iconUrl.find(AVATAR_SERVICE) == std::string::npos) return {iconUrl, false};
    if (iconUrl.find(LARGE_AVATAR) != std::string::npos) return {iconUrl, true};
    const char separator = iconUrl.find('?') == std::string::npos ? '?' : '&';
    return {iconUrl + separator + std::string(LARGE_AVATAR), true};
}

}  // namespace slots::TableGameUtil
