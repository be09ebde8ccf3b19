#pragma once

#include <vector>

#include "Common/Messages.h"
#include "Slots/App/View/Public/PlayerPanel.h"

namespace slots {

class SlotsTournamentPlayerSprite;

// The three leaders on the left; on the right the player between his neighbours in the ranking.
class SlotsPlayerInTournamentPanel : public PlayerPanel {
  public:
    void init() override;
    void refreshPlayerList(const TournamentState& ranking);
    // The ranking stays.
    void setVisibleWithChildren(bool) override {}

    // Gold, silver, bronze; a plain medal with its number, in that size, for the others.
    static Ref<Node> getRankIcon(int rank, float fontSize);

  private:
    enum class Side { Leaders, Neighbours };
    Point seatPosition(Side side, int slot) const;
    void moveToFirstPlace();
    void redraw();
    Ref<SlotsTournamentPlayerSprite> addPlayer(const TournamentPlayer& player, Side side, int slot);
    void addMe();

    TournamentState tournamentStateInfo_;
    int myRank_ = 1;  // as it was drawn last
    float playerMargin_ = 0;
    Ref<Node> players_;
    Ref<SlotsTournamentPlayerSprite> myRankSprite_;  // among the neighbours
};

}  // namespace slots
