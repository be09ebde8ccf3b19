#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "Slots/App/Theme/View/Hall/ThemeScreens.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

// Asks whether to download the world that the player has chosen.
class SlotsThemeDownloadWorldWidget : public SlotsThemeDownloadPage {
  public:
    void init() override {
        setSize(screenSize());
        setChangesPage(true);  // ignores the second tap of a double tap on a world
        addDimOverlay(*this, 200);
        const auto panel = add(create<Sprite>("SlotsTheme/Common/slotTheme_common_small_bg.png"));
        panel->setPosition(size().center());
        const Size box = panel->size();
        panel->add(create<Sprite>("SlotsTheme/Common/SlotsTheme_download_title.png"))
            ->setPosition(box.width / 2, box.height - 80);
        addText(*panel);

        const auto cancel = [this] { close(false); };
        addPageButton(*panel, "close", "SlotsTheme/Common/slotTheme_common_close.png",
                      {box.width - 40, box.height - 40}, cancel);
        addPageButton(*panel, "cancel", "SlotsTheme/Common/slotTheme_common_cancel.png",
                      {box.width / 2 - 150, 90}, cancel)
            ->setTitle(I18N("CANCEL"), 28);
        addPageButton(*panel, "ok", "SlotsTheme/Common/slotTheme_common_ok.png", {box.width / 2 + 150, 90},
                      [this] { close(true); })
            ->setTitle(I18N("OK"), 28);
        onBackKey(*this, cancel);
    }

  private:
    static void addText(Node& panel) {
        constexpr float WIDTH = 500;
        auto text = panel.add(
            create<Label>(I18N("This world needs to be downloaded to play"), GLOBAL_FONT_NAME_IOS(), 42.0F));
        text->setBox({WIDTH, 0}, Align::Center);
        text->setPosition(panel.size().center());
        text->setColor(Color{255, 238, 140, 255});
    }

    void close(bool isWanted) {
        const auto self = shared_from_this();
        host::ModalViewManager::sharedInstance().removeWidget(self);
        if (isWanted) {
            themePacks().onDownload();
        } else {
            themePacks().onCancel();
        }
    }
};

const bool registered =
    ThemeDownloadPages::all().add<SlotsThemeDownloadWorldWidget>("SlotsThemeDownloadWorldWidget");

}  // namespace
}  // namespace slots
