#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "server/Parameters.h"
#include "server/Reply.h"

namespace server {

// Finds who carries out a command. Each desk enters its own commands.
class CommandTable {
  public:
    using Handler = std::function<Refusal(const Parameters&, Reply&)>;
    enum class Effect { Asks, Changes };

    struct Entry {
        Handler handler;
        Effect effect;
    };

    void add(const std::string& name, Effect effect, Handler handler) {
        entries_[name] = {std::move(handler), effect};
    }

    // Enters a member function of a desk.
    template <class Desk>
    void add(const std::string& name, Effect effect, Desk* desk,
             Refusal (Desk::*handler)(const Parameters&, Reply&)) {
        add(name, effect, [desk, handler](const Parameters& p, Reply& r) { return (desk->*handler)(p, r); });
    }

    const Entry* find(const std::string& name) const {
        auto found = entries_.find(name);
        return found == entries_.end() ? nullptr : &found->second;
    }

  private:
    std::unordered_map<std::string, Entry> entries_;
};

}  // namespace server
