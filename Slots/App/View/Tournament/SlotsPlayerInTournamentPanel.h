#pragma once

#include <vector>

#include "Common/Messages.h"
#include "Slots/App/View/Public/PlayerPanel.h"

namespace slots {

class SlotsTournamentPlayerSprite;

// Shows the three leaders on the left. If the player has a lower rank than 1, they are on the right, between
// their neighbours in the ranking.
class SlotsPlayerInTournamentPanel : public PlayerPanel {
  public:
    void init() override;
    void refreshPlayerList(const TournamentState& ranking);
    // Does nothing: the ranking is always visible.
    void setVisibleWithChildren(bool) override {}

    // Returns a gold, silver or bronze medal, or a plain medal with the rank in `fontSize` for lower ranks.
    static Ref<Node> getRankIcon(int rank, float fontSize);

  private:
    enum class Side { Leaders, Neighbours };
    Point seatPosition(Side side, int slot) const;
    void moveToFirstPlace();
    void redraw();
    Ref<SlotsTournamentPlayerSprite> addPlayer(const TournamentPlayer& player, Side side, int slot);
    void addMe();

    TournamentState tournamentStateInfo_;
    int myRank_ = 1;  // the player's rank as last drawn
    float playerMargin_ = 0;
    Ref<Node> players_;
    Ref<SlotsTournamentPlayerSprite> myRankSprite_;  // the player's card on the right
};

}  // namespace slots
