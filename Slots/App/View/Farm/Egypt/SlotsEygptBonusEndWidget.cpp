#include "Slots/App/View/Farm/Egypt/SlotsEygptBonusEndWidget.h"

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered =
    BonusEndPages::all().add<SlotsEygptBonusEndWidget>("SlotsEygptBonusEndWidget") &&
    BonusEndPages::all().add<SlotsBaseBonusEndWidgetLocalized>("SlotsEgyptOldBonusEndWidget");

}  // namespace

SlotsEgyptGameView& SlotsEygptBonusEndWidget::egypt() const {
    return static_cast<SlotsEgyptGameView&>(delegate);  // only this room names the page
}

std::string SlotsEygptBonusEndWidget::getWidgetJsonName() const {
    return "Slots/casinoegypt/Slots_BonusEnd2";
}

void SlotsEygptBonusEndWidget::loadBg() {
    using SlotsFreeSpinPageParts::addText;
    const PagePositions& places = config().bonusEndPagePos;
    addText(*imgBg, "Slots_bonus_end2_title.png", places.title);
    addText(*imgBg, "Slots_bonus_end2_content_1.png", places.content1);
    addText(*imgBg, "Slots_bonus_end2_content_2.png", places.content2);
    // The game before has ended in the corridor.
    const auto corridor = delegate.add(createTombCorridor(), SlotsWidgetZIndex::PushWidget + 1);
    corridor->run(act::sequence({act::fadeOut(0.8, Ease::out(3)), act::removeSelf()}));
}

void SlotsEygptBonusEndWidget::loadBackBtn() {
    SlotsBaseBonusEndWidget::loadBackBtn();
    SlotsFreeSpinPageParts::addText(*backBtn, "Slots_bonus_end_btn_text.png", Point{});
}

void SlotsEygptBonusEndWidget::closeWidget() {
    if (std::exchange(hasLeaved_, true)) return;
    const auto dust = add(create<Skeleton>(machineResource("Spine/sand")), 1);
    dust->setScale(3);
    dust->setPosition(screenSize().center() + Point{-60, -220});
    dust->play("animation");
    playSound("SlotsAudio_bonus_end2");
    egypt().shakeTable();
    imgBg->run(act::sequence({act::moveBy(3, {0, 800}, Ease::in(4)), act::call([this] {
                                  egypt().calmTable();
                                  SlotsBaseBonusEndWidget::closeWidget();
                              })}));
}

}  // namespace slots
