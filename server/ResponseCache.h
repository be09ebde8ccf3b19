#pragma once

#include <map>

#include "server/Account.h"
#include "server/Protocol.h"

namespace server {

// What the last requests were answered. One that comes again, because its response was lost, is told the same
// and not carried out twice.
class ResponseCache {
  public:
    void store(std::uint64_t request, const Batch& response);

    // The response once more, with the player as he is now; null when the request is a new one.
    const Batch* find(std::uint64_t request, const Account& account);

  private:
    std::map<std::uint64_t, Batch> responses_;
};

}  // namespace server
