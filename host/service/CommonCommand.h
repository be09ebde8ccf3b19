#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace host {

class ServiceClient;

// Ready-made requests that every game of the host shares.
class CommonCommand {
  public:
    static void bankruptBonus(const engine::Ref<ServiceClient>& client, bool take);
    static void rateReward(const engine::Ref<ServiceClient>& client);
    static void getLevels(const engine::Ref<ServiceClient>& client);
    static void getRacetime(const engine::Ref<ServiceClient>& client);
    static void requestGameResource(const engine::Ref<ServiceClient>& client, const std::string& version);
    static void getNewAds(const engine::Ref<ServiceClient>& client);
};

}  // namespace host
