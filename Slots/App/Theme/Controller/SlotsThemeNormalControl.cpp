#include "Slots/App/Theme/Controller/SlotsThemeNormalControl.h"

#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZRoomBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZTopBarView.h"

namespace slots {
namespace {
const bool registered = Controls::all().addControl<SlotsThemeNormalControl>("SlotsThemeNormalControl");
}

SlotsThemeNormalControl::SlotsThemeNormalControl(SlotsBaseGameView& gameView)
    : SlotsNormalControl(gameView), bar_(create<KZBottomBarView>()) {}

SlotsThemeNormalControl::~SlotsThemeNormalControl() = default;

Ref<TopBar> SlotsThemeNormalControl::createTopBar() {
    return create<KZTopBarView>(delegate, bar_);
}

Ref<BottomBar> SlotsThemeNormalControl::createBottomBar() {
    return create<KZRoomBottomBarView>(delegate, bar_);
}

void SlotsThemeNormalControl::receiveLevelUpMessage() {
    themeGame().getBet();  // from the list of the new level
    SlotsNormalControl::receiveLevelUpMessage();
    themeGame().saveUserHabit();
}

}  // namespace slots
