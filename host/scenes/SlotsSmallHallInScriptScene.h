#pragma once

#include <functional>
#include <string>

#include "host/scenes/SmallHallScene.h"

namespace host {

class HallTopBarWidget;

// Scene of the slots lobby and of the themed worlds. Owns the top bar, the logo, the log-in and the download
// callbacks.
class SlotsSmallHallInScriptScene : public SmallHallScene {
  public:
    using NameFunction = std::function<void(const std::string& name)>;
    using ErrorFunction = std::function<void(const std::string& name, const std::string& text)>;
    using ProgressFunction = std::function<void(const std::string& name, int percent)>;

    // Logos in the top bar of the lobby. The worlds draw their own bar.
    void setLogo(const std::string& picture) { logo_ = picture; }
    void setLogoLight(const std::string& picture) { logoLight_ = picture; }
    // Covers the hall with a picture until its network start-up is complete.
    void setEnableSlotsLoading(bool on) { needsCover_ = on; }

    void registerLoginSuccessHandler(std::function<void()> f) { loginSuccessHandler_ = std::move(f); }
    void login();
    bool logsInAutomatically() const override { return loginSuccessHandler_ != nullptr; }
    void onLoginSucceeded() override;

    void setDownloadSuccessHandler(NameFunction f) { downloadSuccess_ = std::move(f); }
    void setDownloadErrorHandler(ErrorFunction f) { downloadError_ = std::move(f); }
    void setDownloadProgressHandler(ProgressFunction f) { downloadProgress_ = std::move(f); }
    const NameFunction& downloadSuccess() const { return downloadSuccess_; }
    const ErrorFunction& downloadError() const { return downloadError_; }
    const ProgressFunction& downloadProgress() const { return downloadProgress_; }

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
    NameFunction downloadSuccess_;
    ErrorFunction downloadError_;
    ProgressFunction downloadProgress_;
};

}  // namespace host
