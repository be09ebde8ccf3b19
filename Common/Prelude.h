#pragma once

// What nearly every file of the game layer needs: the engine's names, the numbers of the game, and
// texts. Lengths are design points, columns, rows, lines and levels count from 1.

#include <cstdint>
#include <memory>

#include "Common/Grid.h"
#include "Common/Text.h"
#include "engine/Engine.h"
#include "engine/base/Utf8.h"
#include "engine/layout/LayoutLoader.h"
#include "engine/scene/Action.h"
#include "engine/scene/Node.h"
#include "engine/widgets/BitmapLabel.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"

namespace slots {

using namespace engine;

using Chips = std::int64_t;  // chips, bets, wins, gems, scores
using Id = std::int64_t;     // players, machines, races; negative race ids are time-limit races

using SoundHandle = std::shared_ptr<const void>;  // music, a loop, silence: for as long as somebody keeps it

}  // namespace slots
