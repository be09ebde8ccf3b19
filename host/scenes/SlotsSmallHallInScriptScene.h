#pragma once

#include <functional>
#include <string>

#include "host/scenes/SmallHallScene.h"

namespace host {

// The slots lobby and the themed worlds: owns the top bar, the logo, the log-in and the download call-backs.
class SlotsSmallHallInScriptScene : public SmallHallScene {
  public:
    using NameFunction = std::function<void(const std::string& name)>;
    using ErrorFunction = std::function<void(const std::string& name, const std::string& text)>;
    using ProgressFunction = std::function<void(const std::string& name, int percent)>;

    // The top bar of the list edition's lobby; the worlds draw their own.
    void setLogo(const std::string& picture) { logo_ = picture; }
    const std::string& logo() const { return logo_; }
    void setLogoLight(const std::string& picture) { logoLight_ = picture; }
    const std::string& logoLight() const { return logoLight_; }
    // A picture covers the hall until its network start-up is over.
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
    static constexpr int COVER_Z = 20000;  // above the hall's own widgets, below modal pages

    void onLayoutDone() override;

  private:
    std::string logo_;
    std::string logoLight_;
    bool needsCover_ = false;
    engine::Ref<engine::Node> cover_;
    engine::Ref<engine::Node> topBar_;
    std::function<void()> loginSuccessHandler_;
    NameFunction downloadSuccess_;
    ErrorFunction downloadError_;
    ProgressFunction downloadProgress_;
};

}  // namespace host
