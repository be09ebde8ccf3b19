#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// The double-up game: the player can repeatedly double or quadruple a win by guessing cards.
class DoubleUpHandler {
  public:
    explicit DoubleUpHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError playGame(const Parameters& parameters, Reply& reply);
    CommandError betGame(const Parameters& parameters, Reply& reply);
    CommandError leaveGame(const Parameters& parameters, Reply& reply);

    std::int64_t insurancePrice() const;  // in gems, for the current stake

    ServerState& state_;
};

}  // namespace server
