#pragma once

#include "host/HostScreens.h"

namespace host {

// Opens the host's pages for the player.
class HallScreens : public HostScreens {
  public:
    void showStore(StoreTab tab, const std::string& source) override;
    void showProfile(const std::string& userId) override;
    void showSettings() override;
    void showVip() override;
    void showVideo(std::function<void(bool watched)> done) override;
    void showToast(const std::string& text) override;
    void showWarning(const std::string& text) override;

    engine::Ref<engine::Scene> createCasinoHall() override;
    engine::Ref<engine::Node> createHallTopBar(SlotsSmallHallInScriptScene& hall) override;
    engine::Ref<engine::Node> createHallLoading() override;
};

}  // namespace host
