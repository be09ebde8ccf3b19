#include "Slots/App/View/Adventure/SlotsAdventureCollectTipWidget.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/SlotsAdventureMapView.h"

namespace slots {
namespace {
constexpr float BUTTONS_FROM_MIDDLE = 130;
constexpr float BUTTONS_HEIGHT = 30;
}  // namespace

void SlotsAdventureCollectTipWidget::init() {
    PushedWidget::init();
    onBackKey(*this, [this] { closeView(); });
}

void SlotsAdventureCollectTipWidget::loadUI() {
    setSize(screenSize());
    addDimOverlay(*this, 180);
    const auto page = add(create<Sprite>(machineResource("Slots_bonus_collect_bg.png")));
    page->setPosition(screenSize().center());
    mainWidget = page;

    const auto words = page->add(create<Label>(I18N("You may claim reward for the\nacquired puzzles and "
                                                    "make a fresh\nstart! Or collect more for higher\n"
                                                    "reward up to 10,000,000!"),
                                               GLOBAL_FONT_NAME_IOS(), 26.0F));
    words->setBox({page->size().width - 110, 0}, Align::Center);
    words->setPosition(page->size().center());

    const auto claim = addButton(*page, "Slots_bonus_btn_claim.png", -BUTTONS_FROM_MIDDLE);
    claim->setName("claim");
    claim->onTap([this] {
        if (const auto map = map_.lock()) map->sendClaimRequest();
        closeView();
    });
    addButton(*page, "Slots_bonus_btn_no.png", BUTTONS_FROM_MIDDLE)->onTap([this] { closeView(); });
}

Ref<Button> SlotsAdventureCollectTipWidget::addButton(Node& page, const char* words, float x) {
    const auto button = page.add(create<Button>("Slots_bonus_btn_bg.png"));
    button->setPosition(page.size().width / 2 + x, BUTTONS_HEIGHT);
    button->add(create<Sprite>(words))->setPosition(button->size().center());
    return button;
}

}  // namespace slots
