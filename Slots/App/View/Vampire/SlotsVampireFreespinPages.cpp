#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsRoomWidgets.h"
#include "Slots/App/View/TallSymbols/SlotsShadedFreeSpinPages.h"
#include "Slots/App/View/Vampire/SlotsVampireGameView.h"

namespace slots {
namespace {

constexpr Point MOON_OFFSET{375, 205};  // from the middle of the screen
constexpr Point HIDDEN_MOON_OFFSET{900, 600};

SlotsVampireGameView& manor(SlotsBaseGameView& view) {
    return viewAs<SlotsVampireGameView>(view);
}

// The moon comes out, and goes ahead to the sky over the manor.
class SlotsVampireFreespinStartWidget : public SlotsShadedFreeSpinStartWidget {
  public:
    using SlotsShadedFreeSpinStartWidget::SlotsShadedFreeSpinStartWidget;

    void onEnter() override {
        SlotsShadedFreeSpinStartWidget::onEnter();
        if (!flowItem.expired()) manor(delegate).freeSpinStartOpen();
    }

    // The howl goes on into the free spins, where there are any.
    void onExit() override {
        const auto& series = state().freeSpins();
        if (!series || series->stage == FreeSpins::Stage::Won) manor(delegate).freeSpinEndOpen();
        SlotsShadedFreeSpinStartWidget::onExit();
    }

  protected:
    void loadUI() override {
        SlotsShadedFreeSpinStartWidget::loadUI();
        music = "";  // but for the howl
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
        onBackKey(*this, [] {});  // the button alone leads back to the manor
    }

    void onEnter() override {
        if (!flowItem.expired()) manor(delegate).freeSpinEndOpen();
        SlotsShadedFreeSpinEndWidget::onEnter();
    }
};

const bool registered =
    StartPages::all().add<SlotsVampireFreespinStartWidget>("SlotsVampireFreespinStartWidget") &&
    EndPages::all().add<SlotsVampireFreespinEndWidget>("SlotsVampireFreespinEndWidget");

}  // namespace
}  // namespace slots
