#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// The card game in which a win may be doubled or quadrupled, again and again.
class DoubleUpHandler {
  public:
    explicit DoubleUpHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError playGame(const Parameters& parameters, Reply& reply);
    CommandError betGame(const Parameters& parameters, Reply& reply);
    CommandError leaveGame(const Parameters& parameters, Reply& reply);

    std::int64_t insurancePrice() const;  // in gems, for the stake that lies on the table

    ServerState& state_;
};

}  // namespace server
