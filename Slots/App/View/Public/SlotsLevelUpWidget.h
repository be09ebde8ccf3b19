#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The player has reached a new level and collects its bonus.
class SlotsLevelUpWidget : public PushedWidget {};

}  // namespace slots
