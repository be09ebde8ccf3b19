#pragma once

namespace host {

// What the player has chosen, and which hints were seen. Kept in the engine's key-value store, written at
// once.
class PlayerSettings {
  public:
    static PlayerSettings& sharedInstance();

    bool getMusicOn() const;
    void setMusicOn(bool on);  // starts or silences the music
    bool getEffectsOn() const;
    void setEffectsOn(bool on);
    bool getVibrateOn() const;
    // The tip on auto spin, or on the bonus bet in its place.
    bool getIsSlotTipRemove() const;
    void setIsSlotTipRemove();
};

}  // namespace host
