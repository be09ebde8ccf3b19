#pragma once

#include "Common/Prelude.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// The machine that test scenes work on. It stays until another one is prepared.
namespace TestMachine {

inline constexpr const char* ROOM = "casinofarm";
inline constexpr Point BESIDE_BUTTONS{115, -25};  // moves the table out from under the first column

void prepare(const Ref<SlotsBaseStateManager>& state, const std::string& room = ROOM);
// Unless there is one whose room has not been left.
void ensurePrepared();

// A machine screen of which nothing shows, for pieces that can't do without one; it lies under the buttons.
Ref<SlotsBaseGameView> addHiddenGameView(Node& scene);

}  // namespace TestMachine
}  // namespace slots
