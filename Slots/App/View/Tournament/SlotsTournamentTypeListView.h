#pragma once

#include "Common/Prelude.h"

namespace slots {

struct SlotsTournamentLevelInfo;

// A full-screen choice between the kinds of tournaments, which only the developer menu opens: the lobby has
// posters for them. The machine list of the chosen kind is added to the node that has opened this page.
class SlotsTournamentTypeListView : public Panel {
  public:
    explicit SlotsTournamentTypeListView(Node& opener) : delegate_(opener) {}
    void init() override;

  private:
    void playBGGoUpParticle();
    void receiveTournamentLevelMessage();
    void addTypeButton(std::size_t slot, const SlotsTournamentLevelInfo& level);
    void openMachineList(Id raceId);

    Node& delegate_;  // this page's parent or above it
    Ref<Node> buttons_;
};

}  // namespace slots
