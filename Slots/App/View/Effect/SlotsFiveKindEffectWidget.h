#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// Five of a kind on a line.
class SlotsFiveKindEffectWidget : public PushedWidget {};

}  // namespace slots
