#pragma once

#include <set>
#include <string>
#include <vector>

#include "host/view/DialogView.h"
#include "host/widget/GiftListManager.h"

namespace host {

// Gift shop in a machine room: a gift for one player, or the same gift for all players in the room.
class GiftListWidget : public DialogView {
  public:
    explicit GiftListWidget(std::int64_t playerId) : DialogView("Hall/Gifts"), playerId_(playerId) {}
    // Creates the shop with a player selected. Player ids are those within the room.
    static engine::Ref<GiftListWidget> createInGame(std::int64_t playerId) {
        return engine::create<GiftListWidget>(playerId);
    }
    void init() override;
    void addReceiverId(const std::string& playerId);

  private:
    void addGift(const Gift& gift, int place);
    void selectReceivers(bool everybody);
    std::vector<std::int64_t> receivers() const;
    void buy(const Gift& gift);

    std::int64_t playerId_;
    std::set<std::int64_t> playerIds_;  // of all seated players
    bool isForEverybody_ = false;
    bool isPurchasePending_ = false;
};

}  // namespace host
