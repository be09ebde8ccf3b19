#pragma once

namespace host {

// The player's settings, and the hints that they have seen. Saved in the engine's key-value store at each
// change.
class PlayerSettings {
  public:
    static PlayerSettings& sharedInstance();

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
