#pragma once

#include <string>

#include "engine/scene/Node.h"

namespace host {

// Plays the symbol animations of a machine. A script is addressed as "Slots/<room>/resources/animation<id>"
// and is data: the room's table "Slots/<room>/resources/animations.json", or that of the machine that it
// extends, may say for it
//   "animation11_short": {"skeleton": "animation11",
//                         "animations": {"1": {"name": "short", "x": 0, "y": -5,
//                                              "events": [[1.2, "onSlotsShowFlyingNumber"]]}}}
// The skeleton lies in the room's "Spine/". What the table leaves out follows from the names: the skeleton
// has that of the script, number 1 is "animation", number n "animation<n>", else "animation" again. So a
// plain machine needs no table at all.
class SlotsScriptEffect {
  public:
    static SlotsScriptEffect& sharedInstance();

    static bool hasScript(const std::string& path);

    // The node under which the next animations appear; removing its children ends them.
    void setEffectParentWidget(const engine::Ref<engine::Node>& node) { parent_ = node; }
    void showScriptEffect(const std::string& path, float x, float y, float width, float height) {
        playAnimationByType(path, x, y, width, height, 1);
    }
    // The animation stands at its offset from the rectangle's centre. type 0 counts as 1.
    void playAnimationByType(const std::string& path, float x, float y, float width, float height, int type);

  private:
    engine::Weak<engine::Node> parent_;
};

}  // namespace host
