#pragma once

#include <string>

namespace slots {

// Requests that all games of the host share. They go out on the current service client, and nowhere
// without one.
class PublicCommand {
  public:
    // A chat line for the room: a phrase, or "#ChatIcon_" and a number.
    void sendMessage(const std::string& message) const;
    void requestLevelInfo() const;
    void requestRaceTime() const;
    // Comes back as BankruptBonusMessage.
    void requestBankruptBonus(bool get) const;
};

}  // namespace slots
