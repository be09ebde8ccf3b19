#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"
#include "Slots/App/View/Vampire/SlotsVampireGameView.h"

namespace slots {
namespace {

constexpr Point MOON_OFFSET{375, 205};  // relative to the centre of the screen
constexpr Point HIDDEN_MOON_OFFSET{900, 600};

SlotsVampireGameView& vampireView(SlotsBaseGameView& view) {
    return viewAs<SlotsVampireGameView>(view);
}

// Start page with a moon, which leaves the screen when the free spins start. The machine screen then shows
// its own.
class SlotsVampireFreespinStartWidget : public SlotsShadedFreeSpinStartWidget {
  public:
    using SlotsShadedFreeSpinStartWidget::SlotsShadedFreeSpinStartWidget;

    void onEnter() override {
        SlotsShadedFreeSpinStartWidget::onEnter();
        if (!flowItem.expired()) vampireView(delegate).freeSpinStartOpen();
    }

    // Cancels the second howl if no free spins follow. Otherwise it can still be heard during them.
    void onExit() override {
        const auto& series = state().freeSpins();
        if (!series || series->stage == FreeSpins::Stage::Won) vampireView(delegate).freeSpinEndOpen();
        SlotsShadedFreeSpinStartWidget::onExit();
    }

  protected:
    void loadUI() override {
        SlotsShadedFreeSpinStartWidget::loadUI();
        music = "";  // replaces the music by the howl of SlotsVampireGameView::freeSpinStartOpen()
        imgMoon_ = need(*mainWidget, "moon");
        imgMoon_->run(act::moveTo(1.2, mainWidget->size().center() + MOON_OFFSET));
    }

    void onFreeSpinStart() override {
        SlotsShadedFreeSpinStartWidget::onFreeSpinStart();
        imgMoon_->stopActions();
        imgMoon_->run(act::moveTo(0.7, mainWidget->size().center() + HIDDEN_MOON_OFFSET));
    }

  private:
    Ref<Node> imgMoon_;
};

class SlotsVampireFreespinEndWidget : public SlotsShadedFreeSpinEndWidget {
  public:
    using SlotsShadedFreeSpinEndWidget::SlotsShadedFreeSpinEndWidget;

    void init() override {
        SlotsShadedFreeSpinEndWidget::init();
        onBackKey(*this, [] {});  // ignores the back key: only the button closes the page
    }

    void onEnter() override {
        if (!flowItem.expired()) vampireView(delegate).freeSpinEndOpen();
        SlotsShadedFreeSpinEndWidget::onEnter();
    }
};

const bool registered =
    StartPages::all().add<SlotsVampireFreespinStartWidget>("SlotsVampireFreespinStartWidget") &&
    EndPages::all().add<SlotsVampireFreespinEndWidget>("SlotsVampireFreespinEndWidget");

}  // namespace
}  // namespace slots
