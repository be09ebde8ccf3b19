#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/View/Tournament/SlotsTournamentPlayerSprite.h"
#include "host/service/OnlineUserModel.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr int MAX_LEADERS = 3;
constexpr double MOVE_SECONDS = 1;  // duration of the player's move to rank 1

}  // namespace

void SlotsPlayerInTournamentPanel::init() {
    const Size screen = screenSize();
    playerMargin_ = screen.width / screen.height > 1.7F ? 75 : 60;
    players_ = add(create<Node>());
}

Point SlotsPlayerInTournamentPanel::seatPosition(Side side, int slot) const {
    const float y = screenSize().height / 2 + 340 - 160 * static_cast<float>(slot);
    return {side == Side::Leaders ? playerMargin_ : screenSize().width + 10 - playerMargin_, y};
}

void SlotsPlayerInTournamentPanel::refreshPlayerList(const TournamentState& ranking) {
    tournamentStateInfo_ = ranking;
    if (ranking.userOrder == 1 && myRank_ > 1 && myRankSprite_) {
        moveToFirstPlace();
    } else {
        redraw();
    }
}

void SlotsPlayerInTournamentPanel::moveToFirstPlace() {
    myRank_ = 1;
    myRankSprite_->run(act::moveTo(MOVE_SECONDS, seatPosition(Side::Leaders, 1)));
    run(act::sequence({act::delay(MOVE_SECONDS), act::call([this] { redraw(); })}));
}

void SlotsPlayerInTournamentPanel::redraw() {
    players_->removeChildren();
    stopActions();
    myRankSprite_ = nullptr;
    const TournamentState& ranking = tournamentStateInfo_;
    myRank_ = ranking.userOrder;
    const auto leaders = std::min<std::size_t>(ranking.topUsers.size(), MAX_LEADERS);
    for (std::size_t i = 0; i < leaders; ++i)
        addPlayer(ranking.topUsers[i], Side::Leaders, ranking.topUsers[i].userOrder);
    if (myRank_ == 1) return;
    if (ranking.previousUser) addPlayer(*ranking.previousUser, Side::Neighbours, 1);
    addMe();
    if (ranking.nextUser) addPlayer(*ranking.nextUser, Side::Neighbours, 3);
}

void SlotsPlayerInTournamentPanel::addMe() {
    const auto* me = host::SessionManager::sharedManager().getPlayerInfo();
    if (!me) return;
    const TournamentPlayer player{static_cast<Id>(std::atoll(me->getUserId().c_str())), me->getNickname(),
                                  me->getIcon(), tournamentStateInfo_.userScore,
                                  tournamentStateInfo_.userOrder};
    myRankSprite_ = addPlayer(player, Side::Neighbours, 2);
}

Ref<SlotsTournamentPlayerSprite> SlotsPlayerInTournamentPanel::addPlayer(const TournamentPlayer& player,
                                                                         Side side, int slot) {
    host::OnlineUserModel user;
    user.setUserId(std::to_string(player.userId));
    user.setNickname(player.userName);
    user.setIcon(player.userIcon);
    user.setChipsNumber(player.userScore);
    const auto seat = players_->add(create<SlotsTournamentPlayerSprite>(user));
    seat->setPosition(seatPosition(side, slot));
    seat->resetItemsPos();
    const auto rank = seat->add(getRankIcon(player.userOrder, player.userOrder > 99 ? 20 : 26), 20);
    rank->setScale(0.7F);
    rank->setPosition(3, 98);
    return seat;
}

Ref<Node> SlotsPlayerInTournamentPanel::getRankIcon(int rank, float fontSize) {
    constexpr int MEDAL_COUNT = 3;
    const int picture = std::min(rank, MEDAL_COUNT + 1);
    const auto badge = create<Sprite>("SlotsTournament_rank_" + std::to_string(picture) + ".png");
    if (rank <= MEDAL_COUNT) return badge;
    const auto number = badge->add(create<Label>(std::to_string(rank), GLOBAL_FONT_NAME_IOS(), fontSize));
    number->setColor(BLACK);
    number->setPosition(badge->size().center() + Point{2, 8});
    return badge;
}

}  // namespace slots
