#include "Slots/App/Theme/Controller/SlotsThemeNormalControl.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZRoomBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZTopBarView.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {
namespace {
const bool registered = Controls::all().addControl<SlotsThemeNormalControl>("SlotsThemeNormalControl");
}

SlotsThemeNormalControl::SlotsThemeNormalControl(SlotsBaseGameView& gameView)
    : SlotsNormalControl(gameView), bar_(create<KZBottomBarView>()) {}

SlotsThemeNormalControl::~SlotsThemeNormalControl() = default;

Ref<TopBar> SlotsThemeNormalControl::loadTopBar() {
    return create<KZTopBarView>(delegate, bar_);
}

Ref<BottomBar> SlotsThemeNormalControl::loadBottomBar() {
    return create<KZRoomBottomBarView>(delegate, bar_);
}

// The bet keeps its place in the list, which may be that of a higher level now.
void SlotsThemeNormalControl::receiveLevelUpMessage() {
    SlotsNormalControl::receiveLevelUpMessage();
    state().saveUserHabit();
}

}  // namespace slots
