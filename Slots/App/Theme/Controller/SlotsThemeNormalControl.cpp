/*
 * Gives machines in the themed worlds their top and bottom bars, both built around one
 * KZBottomBarView that is created with the control.
 */
#include "Slots/App/Theme/Controller/SlotsThemeNormalControl.h"

#include "Slots/App/Theme/View/Bars/KZBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZRoomBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZTopBarView.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {
namespace {
// Runs at program start. The name must be the one that SlotsThemeGameManager::controlName()
// returns.
const bool registered = Controls::all().add<SlotsThemeNormalControl>("SlotsThemeNormalControl");
}

SlotsThemeNormalControl::SlotsThemeNormalControl(SlotsBaseGameView& gameView)
    : SlotsNormalControl(gameView), bar_(create<KZBottomBarView>()) {}

// Defined here because the header only forward-declares KZBottomBarView, and releasing bar_ needs
// the full type.
SlotsThemeNormalControl::~SlotsThemeNormalControl() = default;

Ref<TopBar> SlotsThemeNormalControl::loadTopBar() {
    return create<KZTopBarView>(delegate, bar_);
}

Ref<BottomBar> SlotsThemeNormalControl::loadBottomBar() {
    return create<KZRoomBottomBarView>(delegate, bar_);
}

}  // namespace slots
