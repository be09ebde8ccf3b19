#pragma once

#include <array>
#include <functional>

#include "Common/Prelude.h"
#include "engine/graphics/ScopedSpriteSheet.h"

namespace slots {

// High stakes on and off: two pictures in one place, a glint while off, a fire while on. Below the machine's
// level it is locked, and a tap tells from which level on it opens.
class SlotsHighRollerButton {
  public:
    SlotsHighRollerButton(Ref<Sprite> idle, Ref<Sprite> fire, std::function<void()> onToggle);

    // Locked or unlocked, on or off: as it is now.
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
