/*
 * Builds the result page, fades it in from black and, when the button is tapped, pulls the wall up
 * while the table and the page shake. The loading methods fill in steps of the base class, whereas
 * closeWidget delays the base version until its own animation is over. The table's shake belongs
 * to the game view and would outlast this page, so onExit stops it. A second, local page class
 * differs from its base only in the font size of the win formula.
 */
#include "Slots/App/View/Farm/Egypt/SlotsEygptBonusEndWidget.h"

#include "Common/Widget/ShakeForever.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"
#include "Slots/App/View/Farm/Egypt/SlotsEgyptGameView.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

class SlotsEgyptOldBonusEndWidget : public SlotsBaseBonusEndWidgetLocalized {
  public:
    using SlotsBaseBonusEndWidgetLocalized::SlotsBaseBonusEndWidgetLocalized;

  protected:
    void loadWinFormula() override {
        SlotsBaseBonusEndWidgetLocalized::loadWinFormula();
        // Set after the base call, so that the base class can't overwrite the size.
        formulaLabel->setFontSize(28);
    }
};

const bool registered = BonusEndPages::all().add<SlotsEygptBonusEndWidget>("SlotsEygptBonusEndWidget") &&
                        BonusEndPages::all().add<SlotsEgyptOldBonusEndWidget>("SlotsEgyptOldBonusEndWidget");

// An empty place stays empty, so a position missing from the configuration reaches addText as
// missing rather than as an offset from zero.
std::optional<Point> raised(std::optional<Point> place, float by) {
    if (place) place->y += by;
    return place;
}

}  // namespace

SlotsEgyptGameView& SlotsEygptBonusEndWidget::egyptView() const {
    return viewAs<SlotsEgyptGameView>(delegate);
}

std::string SlotsEygptBonusEndWidget::getWidgetJsonName() const {
    return "Slots/casinoegypt/Slots_BonusEnd2";
}

void SlotsEygptBonusEndWidget::loadBg() {
    using SlotsFreeSpinPageParts::addText;
    const PagePositions& places = config().bonusEndPagePos;
    addText(*imgBg, "Slots_bonus_end2_title.png", raised(places.title, 40));
    addText(*imgBg, "Slots_bonus_end2_content_1.png", raised(places.content1, 10));
    addText(*imgBg, "Slots_bonus_end2_content_2.png", raised(places.content2, 20));
    // Fades this page in from black, as the bonus game ended with a black screen.
    const auto shadow = delegate.add(create<Panel>(screenSize(), BLACK), SlotsWidgetZIndex::PushWidget + 1);
    shadow->run(act::sequence({act::fadeOut(0.8), act::removeSelf()}));
}

void SlotsEygptBonusEndWidget::loadBackBtn() {
    backBtn->run(act::forever(act::sequence({act::scaleTo(0.9, 1.05F), act::scaleTo(0.9, 0.95F)})));
    SlotsFreeSpinPageParts::onClick(*backBtn, [this] { closeWidget(); });
    SlotsFreeSpinPageParts::addText(*backBtn, "Slots_bonus_end_btn_text.png", Point{});
}

void SlotsEygptBonusEndWidget::onExit() {
    egyptView().stopTableShake();
    SlotsBaseBonusEndWidget::onExit();
}

void SlotsEygptBonusEndWidget::closeWidget() {
    // The wall needs 3 seconds to leave. Without this, another tap in that time would start the
    // dust, the shakes and the move again.
    backBtn->setTouchEnabled(false);
    const auto dust = add(create<Skeleton>(machineResource("Spine/sand")), 1);
    dust->setScale(3);
    dust->setPosition(screenSize().center() + Point{-60, -220});
    dust->play("animation");
    playSound("SlotsAudio_bonus_end2");
    egyptView().shakeTable();
    mainWidget->run(shakeForever({3, 3}, 0.07));
    // The base version must wait for the end of the move, or the page would close before the wall
    // is up. The call names the base class because a plain closeWidget() would run this override
    // again.
    imgBg->run(act::sequence({act::moveBy(3, {0, 800}, Ease::in(4)),
                              act::call([this] { SlotsBaseBonusEndWidget::closeWidget(); })}));
}

}  // namespace slots
