#pragma once

#include "Common/Prelude.h"

namespace slots {

struct SlotsTournamentLevelInfo;

// Full-screen list of the kinds of tournaments, opened only by the developer menu, as the lobby has posters
// for them. Adds the machine list of the chosen kind to the node that has opened this page.
class SlotsTournamentTypeListView : public Panel {
  public:
    explicit SlotsTournamentTypeListView(Node& opener) : delegate_(opener) {}
    void init() override;

  private:
    void playBGGoUpParticle();
    void receiveTournamentLevelMessage();
    void addTypeButton(std::size_t slot, const SlotsTournamentLevelInfo& level);
    void openMachineList(Id raceId);

    Node& delegate_;  // this page's parent or one of its ancestors
    Ref<Node> buttons_;
};

}  // namespace slots
