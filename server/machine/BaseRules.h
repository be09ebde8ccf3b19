#pragma once

#include "server/machine/MachineRules.h"

namespace server {

// The plain line machine: scatters bring free spins, bonus symbols open a bonus game.
class BaseRules : public MachineRules {
  public:
    void spin(const Machine& machine, const Stake& stake, Series& series, Random& random,
              const Forced* forced, Spin& spin) const override;
    std::string check(const Machine& machine) const override;
};

}  // namespace server
