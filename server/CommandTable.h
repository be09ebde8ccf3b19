#pragma once

#include <cassert>
#include <functional>
#include <string>
#include <unordered_map>

#include "server/Commands.h"
#include "server/Parameters.h"
#include "server/Reply.h"

namespace server {

// Maps command names to their handlers.
class CommandTable {
  public:
    using Handler = std::function<CommandError(const Parameters&, Reply&)>;

    // Registers a member function of `owner`, which must outlive the table.
    template <class Owner>
    void add(const std::string& name, Owner* owner,
             CommandError (Owner::*handler)(const Parameters&, Reply&)) {
        assert(findCommand(name));
        handlers_[name] = [owner, handler](const Parameters& p, Reply& r) { return (owner->*handler)(p, r); };
    }

    const Handler* find(const std::string& name) const {
        auto found = handlers_.find(name);
        return found == handlers_.end() ? nullptr : &found->second;
    }

  private:
    std::unordered_map<std::string, Handler> handlers_;
};

}  // namespace server
