#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// The card game in which a win may be doubled or quadrupled, again and again.
class DoubleUpDesk {
  public:
    explicit DoubleUpDesk(World& world) : world_(world) {}

    void addCommands(CommandTable& table);

  private:
    Refusal playGame(const Parameters& parameters, Reply& reply);
    Refusal betGame(const Parameters& parameters, Reply& reply);
    Refusal leaveGame(const Parameters& parameters, Reply& reply);

    std::int64_t insurancePrice() const;  // in gems, for the stake that lies on the table

    World& world_;
};

}  // namespace server
