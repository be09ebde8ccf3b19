#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <vector>

#include "server/Protocol.h"

namespace server {

// Holds the injected faults that are still to occur.
class FaultInjector {
  public:
    void add(Fault fault) { pending_.push_back(std::move(fault)); }

    // Takes the oldest fault of one of these kinds that applies to this command or push.
    std::optional<Fault> take(const std::string& name, std::initializer_list<Fault::Kind> kinds);

  private:
    std::vector<Fault> pending_;
};

}  // namespace server
