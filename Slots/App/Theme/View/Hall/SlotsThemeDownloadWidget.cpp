#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "Slots/App/Theme/View/Hall/ThemeScreens.h"

namespace slots {
namespace {

// How far the pack of a world is. The number climbs to what was last reported.
class SlotsThemeDownloadWidget : public SlotsThemeDownloadPage {
  public:
    void init() override {
        fillScreen(*this, "SlotsTheme/LoginWidget/loading_background.png");
        label_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 28.0F));
        label_->setPosition(size().width / 2, 100);
        label_->setOutline(Color{20, 6, 50, 255}, 2.5F);
        show();
        scheduleUpdate();
    }

    void updateProgress(int percent) override { target_ = percent; }

    void update(double dt) override {
        constexpr double PERCENT_A_SECOND = 60;
        percent_ = std::min(percent_ + std::max(1, static_cast<int>(PERCENT_A_SECOND * dt)), target_);
        show();
    }

  private:
    void show() { label_->setText(I18N("DOWNLOADING") + "... " + std::to_string(percent_) + "%"); }

    Ref<Label> label_;
    int percent_ = 0;
    int target_ = 0;
};

const bool registered = ThemeDownloadPages::all().add<SlotsThemeDownloadWidget>("SlotsThemeDownloadWidget");

}  // namespace
}  // namespace slots
