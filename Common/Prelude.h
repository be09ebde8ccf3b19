#pragma once

// The engine's names, number types and texts for the game layer. Lengths are in design points. Columns, rows,
// lines and levels start at 1 unless a comment says otherwise.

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
using Id = std::int64_t;     // of players, machines, tournaments

// Keeps music, a loop or silence active until it is released.
using SoundHandle = std::shared_ptr<const void>;

}  // namespace slots
