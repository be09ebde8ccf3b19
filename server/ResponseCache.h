#pragma once

#include <map>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

// Keeps the latest responses to mutations. A resent mutation gets its response again and is not executed
// twice.
class ResponseCache {
  public:
    void store(std::uint64_t request, const Batch& response);

    // Returns the response with the player's current record and chips; null if there is none.
    const Batch* find(std::uint64_t request, const Account& account);

  private:
    std::map<std::uint64_t, Batch> responses_;
};

}  // namespace server
