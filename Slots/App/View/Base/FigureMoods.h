#pragma once

#include <string>

#include "Common/Messages.h"
#include "Common/Prelude.h"

namespace engine {
class Skeleton;
}

namespace slots {

// Held by whoever shows a figure large: nobody stands beside the reels while somebody has one.
class FiguresAway {
  public:
    static Ref<FiguresAway> hold();
    ~FiguresAway();
};

// Whatever moves in the scenery goes on for ever: the animations "0" to "7".
void beginLife(Skeleton& scenery);
void feel(Skeleton& scenery, const SlotsMoodMessage& message);

// Lets a figure show on the track how it feels now, by the animations "joy", "tense" and "away" after the
// name of its "calm" one; without "away" it is hidden as a whole.
void playMood(Skeleton& figure, int track, const std::string& calm, const SlotsMoodMessage& message = {});

}  // namespace slots
