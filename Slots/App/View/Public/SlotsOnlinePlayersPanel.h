#pragma once

#include <vector>

#include "Common/Messages.h"
#include "Common/Prelude.h"

namespace slots {

// A list of players who are online, for the side of the machine screen. It fills whenever the server tells.
class SlotsOnlinePlayersPanel : public Node {
  public:
    void init() override;
    void refreshList(const std::vector<OnlineUser>& playersList);

    int userCount = 0;  // all who are online; the list shows a few of them

  private:
    void showCount();
    void addPlayer(const OnlineUser& player, int row);

    Ref<Label> countLabel_;
    Ref<Node> list_;
};

}  // namespace slots
