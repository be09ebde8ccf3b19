#include "Slots/App/View/Public/SlotsOnlinePlayersPanel.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/SlotsConfig.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"
#include "host/widget/WebHeadIconView.h"

namespace slots {
namespace {

constexpr Size LIST{120, 450};
constexpr float OVERLAP = 4;  // between neighbouring items
constexpr float AVATAR_SIZE = 42;
constexpr float RAIN_WIDTH = 70;
constexpr std::size_t MAX_NAME_BYTES = 6, SHORTENED_NAME_BYTES = 4;

bool isMe(const OnlineUser& player) {
    const auto* me = host::SessionManager::sharedManager().getPlayerInfo();
    return me && me->getUserId() == std::to_string(player.userId);
}

}  // namespace

void SlotsOnlinePlayersPanel::init() {
    const auto background = add(create<Sprite>("Slots_online_players_bg.png"));
    setSize(background->size());
    setAnchor(0.5F, 0.5F);
    setTouchEnabled(true);
    background->setPosition(size().center());
    countLabel_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 11.0F));
    countLabel_->setAlign(Align::Center);
    countLabel_->setPosition(size().width / 2, size().height - 21);
    list_ = add(create<Node>());
    list_->setSize(LIST);
    list_->setAnchor(0.5F, 0.5F);
    list_->setPosition(size().width / 2, LIST.height / 2 + 5);
    listen<GetSlotsOnlineUsersListMessage>(app().notificationCenter, [this](const auto& message) {
        userCount = message.onlineUserCount;
        refreshList(message.onlineUserList);
    });
}

void SlotsOnlinePlayersPanel::refreshList(const std::vector<OnlineUser>& playersList) {
    showCount();
    list_->removeChildren();
    int shown = 0;
    for (const OnlineUser& player : playersList) {
        if (shown == SLOTS_ONLINE_USERS_SHOW_COUNT) return;
        if (!isMe(player)) addPlayer(player, shown++);
    }
}

void SlotsOnlinePlayersPanel::showCount() {
    const std::string players = I18N("PLAYERS");
    countLabel_->setText(userCount > 0 ? std::to_string(userCount) + "\n" + players : players);
}

void SlotsOnlinePlayersPanel::addPlayer(const OnlineUser& player, int row) {
    const auto item = list_->add(create<Sprite>("Slots_online_players_item.png"));
    const Size size = item->size();
    item->setPosition(LIST.width / 2,
                      LIST.height - size.height / 2 - static_cast<float>(row) * (size.height - OVERLAP));

    const auto face = item->add(host::WebHeadIconView::create());
    face->setCustomSize({AVATAR_SIZE, AVATAR_SIZE});
    face->setCutting(true);
    face->imageWithUrl(player.icon);
    face->setPosition(AVATAR_SIZE / 2 + 6, size.height / 2);

    const auto name = item->add(
        create<Label>(player.nickname.size() > MAX_NAME_BYTES
                          ? host::ScriptProxy::truncationString(player.nickname, SHORTENED_NAME_BYTES)
                          : player.nickname,
                      GLOBAL_FONT_NAME_IOS(), 16.0F));
    name->setAnchor(0, 0.5F);
    name->setPosition(AVATAR_SIZE + 12, size.height / 2);

    const auto rain = item->add(create<Sprite>());
    rain->setPosition(face->position());
    rain->setScale(AVATAR_SIZE / RAIN_WIDTH);
    const auto wait = static_cast<double>(Engine::get().random().whole(1, 30));
    rain->run(act::sequence({act::delay(wait), host::ScriptProxy::getChipRainAnimate()}));
}

}  // namespace slots
