#pragma once

#include "Common/Prelude.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// The machine that the test scenes use.
namespace TestMachine {

inline constexpr const char* ROOM = "casinofarm";
inline constexpr Point BESIDE_BUTTONS{115, -25};  // keeps the table clear of the first column

void prepare(const Ref<SlotsBaseStateManager>& state, const std::string& room = ROOM);
// Prepares the machine unless there is one whose room hasn't been left.
void ensurePrepared();

// Creates an invisible machine screen below the buttons, for parts that need one.
Ref<SlotsBaseGameView> addHiddenGameView(Node& scene);

}  // namespace TestMachine
}  // namespace slots
