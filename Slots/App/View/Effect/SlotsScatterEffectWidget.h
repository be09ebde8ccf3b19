#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The machine's celebration of won free spins.
class SlotsScatterEffectWidget : public PushedWidget {};

}  // namespace slots
