#include "Slots/App/View/Farm/Et/SlotsEtBonusBeginWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Effect/SlotsParty.h"

namespace slots {
namespace {

const bool registered = BonusBeginPages::all().add<SlotsEtBonusBeginWidget>("SlotsEtBonusBeginWidget");

constexpr int PICTURES = 2;
constexpr double FADING = 0.3;
constexpr Point TEXT{0, -176};
constexpr Point GLOVE{100, -84};

std::string pathOf(int number) {
    return machineResource("Slots_bonus_start_bg_" + std::to_string(number) + ".png");
}

}  // namespace

void SlotsEtBonusBeginWidget::loadUI() {
    PushedWidget::loadUI();
    music = "SlotsAudio_bonus_start";
    addShade(*this, 180);
    showPicture(1);
}

void SlotsEtBonusBeginWidget::showPicture(int number) {
    const auto picture = add(create<Sprite>(pathOf(number)));
    const std::string text = "Slots_bonus_start_text_" + std::to_string(number) + ".png";
    SlotsFreeSpinPageParts::addText(*picture, text.c_str(), TEXT);
    const auto glove = SlotsFreeSpinPageParts::addText(*picture, "Slots_bonus_start_glove.png", GLOVE);
    SlotsParty::pulse(*glove, 1.3F, 0.7);
    picture->setName("next");
    picture->setCascadeOpacity(true);
    picture->setPosition(screenSize().center() - Point{0, 30});
    picture->setOpacity(0);
    picture->run(act::fadeIn(FADING));
    picture->onTap([this, &picture = *picture, number] { leavePicture(picture, number); });
}

void SlotsEtBonusBeginWidget::leavePicture(Node& picture, int number) {
    resources().playMusicEffect("SlotsAudio_BtnClick");
    picture.setTouchEnabled(false);
    picture.run(act::sequence({act::fadeOut(FADING), act::call([this, number] {
                                   if (number < PICTURES) {
                                       showPicture(number + 1);
                                   } else {
                                       handler_();
                                   }
                               }),
                               act::removeSelf()}));
}

}  // namespace slots
