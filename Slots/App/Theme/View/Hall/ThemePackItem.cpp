#include "Slots/App/Theme/View/Hall/ThemePackItem.h"

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "host/widget/LoadingWidget.h"

namespace slots {
namespace {

constexpr Size PROGRESS_SIZE{176, 132};

}  // namespace

void ThemePackItem::init() {
    progress_ = add(host::SmallLoadingProgressWidget::create(), PROGRESS);
    progress_->setSize(PROGRESS_SIZE);
    progress_->setAnchor(0.5F, 0.5F);
    progress_->setVisible(false);

    auto& hub = app().notificationCenter;
    listen<SlotsHallDownloadProgress>(hub, [this](const SlotsHallDownloadProgress& download) {
        if (download.name == packName_) ShowLoading(static_cast<int>(download.percent));
    });
    const auto ended = [this](const std::string& name) {
        if (name != packName_) return;
        HideLoading();
        refreshState();
    };
    listen<SlotsHallDownloadSuccess>(hub, [ended](const auto& download) { ended(download.name); });
    listen<SlotsHallDownloadError>(hub, [ended](const auto& download) { ended(download.name); });
}

ThemePackItem::DownloadState ThemePackItem::packState(const std::string& version) const {
    return themePacks().checkWorldDownloadState(
        {.name = packName_, .packageUrl = "", .versionCode = version});
}

void ThemePackItem::ShowLoading(int percent) {
    progress_->setVisible(true);
    progress_->setProgress(percent);
}

void ThemePackItem::HideLoading() {
    progress_->setVisible(false);
}

Ref<Sprite> ThemePackItem::addPicture(const std::string& image, Point at, int z) {
    if (image.empty()) return nullptr;
    auto picture = add(create<Sprite>(image), z);
    picture->setPosition(at);
    return picture;
}

void ThemePackItem::addComingSoon(float y, float fontSize, float width) {
    const auto text = add(create<Label>(I18N("Coming soon!"), GLOBAL_FONT_NAME_IOS(), fontSize), TITLE);
    text->setPosition(0, y);
    text->setColor({255, 226, 110});
    text->setOutline({40, 10, 80}, 3);
    text->setMaxWidth(width);
}

}  // namespace slots
