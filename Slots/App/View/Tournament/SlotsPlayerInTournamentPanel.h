#pragma once

#include <vector>

#include "Slots/App/View/Public/TournamentPlayerPanel.h"

namespace slots {

class SlotsTournamentPlayerSprite;

// The three leaders on the left; on the right the player between his neighbours in the ranking.
class SlotsPlayerInTournamentPanel : public TournamentPlayerPanel {
  public:
    void init() override;
    void refreshPlayerList(const TournamentState& ranking) override;
    // Free spins and bonus games hide seats; the ranking stays.
    void setVisible(bool) override {}

  private:
    enum class Side { Leaders, Neighbours };
    Point place(Side side, int slot) const;
    void takeTheLead();
    void redraw();
    Ref<SlotsTournamentPlayerSprite> addPlayer(const TournamentPlayer& player, Side side, int slot);
    void addMe();
    static Ref<Node> getRankIcon(int rank);

    TournamentState tournamentStateInfo_;
    int myRank_ = 1;  // as it was drawn last
    float playerMargin_ = 0;
    Ref<SlotsTournamentPlayerSprite> myRankSprite_;
};

}  // namespace slots
