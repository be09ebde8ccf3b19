#pragma once

#include <string>
#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "engine/base/JsonFwd.h"

namespace host {
class PlayerInfo;
}

namespace slots {

// Reads the machine catalogue, as the host has it, into machine records.
class SlotsCatalogueReader {
  public:
    // player: nothing when nobody is signed in. New players with few chips are not offered the highest bets.
    explicit SlotsCatalogueReader(const host::PlayerInfo* player);

    // In the order of the file; empty when there is none or it cannot be read.
    std::vector<SlotsMachineInfo> read() const;

  private:
    SlotsMachineInfo readMachine(const Json& machine, const std::string& imageUrl) const;
    void readBets(const Json& machine, SlotsMachineInfo& info) const;

    bool isPoorBeginner_ = false;
};

}  // namespace slots
