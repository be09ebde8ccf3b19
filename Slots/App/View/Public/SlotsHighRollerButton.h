#pragma once

#include <array>
#include <functional>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// The button that turns high-roller mode on and off: two pictures in one place, a glint while off, a fire
// while on. While it is locked, a tap shows the level that unlocks it.
class SlotsHighRollerButton {
  public:
    SlotsHighRollerButton(Ref<Sprite> idle, Ref<Sprite> fire, std::function<void()> onToggle);

    // Updates the button to the current state: locked or unlocked, on or off.
    void refresh();
    void setTouchEnabled(bool isEnabled);

  private:
    void onTap();
    void showHighRollerButtonAnimation(bool isUnlocked);
    void showHighRollerTip();

    Ref<Sprite> idle_;
    Ref<Sprite> fire_;
    std::function<void()> onToggle_;
    std::array<ScopedSpriteSheet, 2> sheets_;
};

}  // namespace slots
