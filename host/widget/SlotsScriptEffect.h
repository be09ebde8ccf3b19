#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "host/SharedInstance.h"

namespace host {

// Plays animations of machines, such as those of symbols. Scripts have paths like
// "Slots/<room>/resources/animation<id>", and are data: "Slots/<room>/resources/animations.json", or that
// file of the machine that the room extends.
//   "animation11_short": {"skeleton": "animation11",
//                         "animations": {"1": {"name": "short", "x": 0, "y": -5,
//                                              "events": [[1.2, "onSlotsShowFlyingNumber"]]}}}
// The file only contains what differs from the defaults: the skeleton in the room's "Spine/" has the name of
// the script, animation 1 is "animation", animation n is "animation<n>", or "animation" if that is missing.
class SlotsScriptEffect : public SharedInstance<SlotsScriptEffect> {
  public:
    static bool hasScript(const std::string& script);

    // Sets the parent node for the next animations. Removing its children ends them.
    void setEffectParentWidget(const engine::Ref<engine::Node>& node) { parent_ = node; }
    void showScriptEffect(const std::string& script, float x, float y, float width, float height) {
        playAnimationByType(script, x, y, width, height, 1);
    }
    // Plays an animation at its offset from the centre of the rectangle. Type 0 is treated as 1.
    void playAnimationByType(const std::string& script, float x, float y, float width, float height,
                             int type);

  private:
    engine::Weak<engine::Node> parent_;
};

}  // namespace host
