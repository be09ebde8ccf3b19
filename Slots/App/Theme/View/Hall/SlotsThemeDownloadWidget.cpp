#include <algorithm>

#include "Common/GlobalConfig.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "Slots/App/Theme/View/Hall/ThemeScreens.h"

namespace slots {
namespace {

// Shows the download progress of a world's pack. The number climbs to the last reported value.
class SlotsThemeDownloadWidget : public SlotsThemeDownloadPage {
  public:
    void init() override {
        fillScreen(*this, "SlotsTheme/LoginWidget/loading_background.png");
        const float middle = size().width / 2;
        const auto title = add(create<Label>(I18N("DOWNLOADING") + "...", "Avenir-Black", 24.0F));
        title->setPosition(middle - (language() == LANGUAGETYPE::FRENCH ? 95 : 50), 100);
        label_ = add(create<Label>("0%", "Avenir-Black", 24.0F));
        label_->setPosition(middle + 80, 100);
        scheduleUpdate();
    }

    void updateProgress(int percent) override { target_ = percent; }

    void update(double dt) override {
        constexpr double PERCENT_PER_SECOND = 60;
        percent_ = std::min(percent_ + PERCENT_PER_SECOND * dt, static_cast<double>(target_));
        label_->setText(std::to_string(static_cast<int>(percent_)) + "%");
    }

  private:
    Ref<Label> label_;
    double percent_ = 0;
    int target_ = 0;
};

const bool registered = ThemeDownloadPages::all().add<SlotsThemeDownloadWidget>("SlotsThemeDownloadWidget");

}  // namespace
}  // namespace slots
