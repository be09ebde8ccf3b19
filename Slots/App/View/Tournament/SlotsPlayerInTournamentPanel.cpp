#include "Slots/App/View/Tournament/SlotsPlayerInTournamentPanel.h"

#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Tournament/SlotsTournamentPlayerSprite.h"
#include "host/service/OnlineUserModel.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr int LEADERS = 3;
constexpr double CLIMB = 1;   // seconds on the way to the first place
constexpr float MIDDLE = 20;  // of the columns, above the screen's

// From one player to the next. The spin button grows with the screen's width and stands below the last one.
float rowHeight() {
    constexpr float USUAL = 160, HALF_CARD = 53, GAP = 4;
    constexpr float SPIN_TOP = 108, BAR_DESIGN_WIDTH = 1136;
    const auto [width, height] = screenSize();
    const float aboveSpin = height / 2 + MIDDLE - HALF_CARD - GAP - SPIN_TOP * width / BAR_DESIGN_WIDTH;
    return std::min(USUAL, aboveSpin);
}

}  // namespace

void SlotsPlayerInTournamentPanel::init() {
    const Size screen = screenSize();
    const bool isWide = screen.width / screen.height > 1.7F;
    playerMargin_ = isWide ? 75 : 49;
    playerScale_ = isWide ? 1 : 0.8F;  // clear of the reels
    leaders_ = addColumn(Side::Leaders);
    neighbours_ = addColumn(Side::Neighbours);
    neighbours_.banner->setVisible(false);
}

SlotsPlayerInTournamentPanel::Column SlotsPlayerInTournamentPanel::addColumn(Side side) {
    const auto whole = add(create<Node>());
    const auto banner = whole->add(create<Sprite>(side == Side::Leaders ? "SlotsTournament_banner1.png"
                                                                        : "SlotsTournament_banner2.png"));
    banner->setPosition(place(side, 2));
    banner->setScaleX(playerScale_ < 1 ? 0.68F : 1);
    return {whole, banner, whole->add(create<Node>())};
}

void SlotsPlayerInTournamentPanel::setColumnVisible(bool isLeft, bool isVisible) {
    (isLeft ? leaders_ : neighbours_).whole->setVisible(isVisible);
}

Point SlotsPlayerInTournamentPanel::place(Side side, int slot) const {
    const float y = screenSize().height / 2 + MIDDLE + rowHeight() * static_cast<float>(2 - slot);
    return {side == Side::Leaders ? playerMargin_ : screenSize().width + 10 - playerMargin_, y};
}

void SlotsPlayerInTournamentPanel::refreshPlayerList(const TournamentState& ranking) {
    tournamentStateInfo_ = ranking;
    if (ranking.userOrder == 1 && myRank_ > 1 && myRankSprite_) {
        takeTheLead();
    } else {
        redraw();
    }
}

void SlotsPlayerInTournamentPanel::takeTheLead() {
    myRank_ = 1;
    playSound("SlotsAudio_tournament_lead");
    myRankSprite_->run(act::moveTo(CLIMB, place(Side::Leaders, 1), Ease::sineInOut()));
    run(act::sequence({act::delay(CLIMB), act::call([this] { redraw(); })}));
}

void SlotsPlayerInTournamentPanel::redraw() {
    leaders_.players->removeChildren();
    neighbours_.players->removeChildren();
    stopActions();
    myRankSprite_ = nullptr;
    const TournamentState& ranking = tournamentStateInfo_;
    myRank_ = ranking.userOrder;
    neighbours_.banner->setVisible(myRank_ != 1);
    const auto leaders = std::min<std::size_t>(ranking.topUsers.size(), LEADERS);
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
    myRankSprite_->setScale(playerScale_ * 1.15F);
}

Ref<SlotsTournamentPlayerSprite> SlotsPlayerInTournamentPanel::addPlayer(const TournamentPlayer& player,
                                                                         Side side, int slot) {
    host::OnlineUserModel user;
    user.setUserId(std::to_string(player.userId));
    user.setNickname(player.userName);
    user.setIcon(player.userIcon);
    user.setChipsNumber(player.userScore);
    const auto seat = (side == Side::Leaders ? leaders_ : neighbours_)
                          .players->add(create<SlotsTournamentPlayerSprite>(user));
    seat->setPosition(place(side, slot));
    seat->setScale(playerScale_);
    seat->resetItemsPos();
    const auto rank = seat->add(createRankIcon(player.userOrder), 20);
    rank->setScale(0.7F);
    rank->setPosition(playerScale_ < 1 ? 16 : 4, 46);  // between name and score, never beyond the screen
    return seat;
}

Ref<Node> SlotsPlayerInTournamentPanel::createRankIcon(int rank) {
    constexpr int OWN_PICTURES = 3;
    const int picture = std::min(rank, OWN_PICTURES + 1);
    const auto badge = create<Sprite>("SlotsTournament_rank_" + std::to_string(picture) + ".png");
    if (rank <= OWN_PICTURES) return badge;
    const auto number =
        badge->add(create<Label>(std::to_string(rank), GLOBAL_FONT_NAME_IOS(), rank > 99 ? 20 : 26));
    number->setColor(BLACK);
    number->setPosition(badge->size().center() + Point{2, 8});
    return badge;
}

}  // namespace slots
