#pragma once

#include "host/SharedInstance.h"

namespace host {

// Settings for sound and vibration, and whether the player has seen a certain tip. Saved in the engine's
// key-value store at each change.
class PlayerSettings : public SharedInstance<PlayerSettings> {
  public:
    bool getMusicOn() const;
    void setMusicOn(bool on);
    bool getEffectsOn() const;
    void setEffectsOn(bool on);
    bool getVibrateOn() const;
    // Whether the player has seen the tip about auto spin (or about the bonus bet, where it replaces that
    // tip).
    bool getIsSlotTipRemove() const;
    void setIsSlotTipRemove();
};

}  // namespace host
