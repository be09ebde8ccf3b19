#pragma once

#include <string>

#include "Common/Prelude.h"

namespace host {
class ServiceClient;
}

namespace slots {

// Requests that all games of the host share. They go out on the current service client unless they are given
// one, and nowhere without.
class PublicCommand {
  public:
    // A chat line for the room: a phrase, or "#ChatIcon_" and a number.
    void sendMessage(const Ref<host::ServiceClient>& client, const std::string& message) const;
    void requestLevelInfo() const;
    void requestRaceTime() const;
    // Comes back as BankruptBonusMessage.
    void requestBankruptBonus(bool get) const;
};

}  // namespace slots
