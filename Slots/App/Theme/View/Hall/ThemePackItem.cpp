#include "Slots/App/Theme/View/Hall/ThemePackItem.h"

#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"

namespace slots {
void ThemePackItem::init() {
    setChangesPage(true);
    panelDownload_ = add(create<Node>(), PROGRESS);
    const auto spinner = panelDownload_->add(create<Sprite>("Common/Common_loading_icon.png"));
    spinner->run(act::forever(act::rotateBy(0.2, -30)));
    percent_ = panelDownload_->add(create<Label>("0%", GLOBAL_FONT_NAME_IOS(), 20.0F));
    panelDownload_->setVisible(false);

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
    panelDownload_->setVisible(true);
    percent_->setText(std::to_string(percent) + "%");
}

void ThemePackItem::HideLoading() {
    panelDownload_->setVisible(false);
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
