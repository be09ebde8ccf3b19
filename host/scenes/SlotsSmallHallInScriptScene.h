#pragma once

#include <functional>
#include <string>

#include "host/HostEvents.h"
#include "host/scenes/SmallHallScene.h"

namespace host {

class HallTopBarWidget;

// Base class of the slots lobby and of the themed worlds.
class SlotsSmallHallInScriptScene : public SmallHallScene {
  public:
    // Logos in the top bar of the lobby. The worlds draw their own bar.
    void setLogo(const std::string& picture) { logo_ = picture; }
    void setLogoLight(const std::string& picture) { logoLight_ = picture; }
    // Covers the hall with a loading page until its layout is complete and its pictures are loaded.
    void setEnableSlotsLoading(bool on) { needsCover_ = on; }

    void registerLoginSuccessHandler(std::function<void()> f) { loginSuccessHandler_ = std::move(f); }
    bool logsInAutomatically() const override { return loginSuccessHandler_ != nullptr; }
    void onLoginSucceeded() override;

    void setDownloadSuccessHandler(const std::function<void(const std::string& name)>& f) {
        listen<DownloadSucceeded>(events(), [f](const auto& pack) { f(pack.name); });
    }
    void setDownloadErrorHandler(
        const std::function<void(const std::string& name, const std::string& text)>& f) {
        listen<DownloadFailed>(events(), [f](const auto& pack) { f(pack.name, pack.text); });
    }
    void setDownloadProgressHandler(const std::function<void(const std::string& name, int percent)>& f) {
        listen<DownloadProgressed>(events(), [f](const auto& pack) { f(pack.name, pack.percent); });
    }

    void prepare() override;
    void onEnter() override;

  protected:
    static constexpr int COVER_Z = 20000;  // of the loading page: above the hall's widgets, below modal pages

    void onLayoutDone() override;

  private:
    std::string logo_;
    std::string logoLight_;
    bool needsCover_ = false;
    engine::Ref<engine::Node> cover_;
    engine::Ref<HallTopBarWidget> topBar_;
    std::function<void()> loginSuccessHandler_;
};

}  // namespace host
