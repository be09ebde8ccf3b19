#pragma once

#include <vector>

#include "Common/Messages.h"
#include "Common/Prelude.h"

namespace slots {

// A list of online players at the side of the machine screen. Only the developer menu shows it.
class SlotsOnlinePlayersPanel : public Node {
  public:
    void init() override;
    void refreshList(const std::vector<OnlineUser>& playersList);

    int userCount = 0;  // other players in the room

  private:
    void showCount();
    void addPlayer(const OnlineUser& player, int row);

    Ref<Label> countLabel_;
    Ref<Node> list_;
};

}  // namespace slots
