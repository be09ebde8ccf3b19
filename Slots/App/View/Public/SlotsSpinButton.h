#pragma once

#include <functional>
#include <optional>

#include "Common/Prelude.h"

namespace engine {
class Skeleton;
}

namespace slots {

// The spin button: a tap spins or stops, holding it down starts auto spin. Its look follows what the bar
// says every tick; only a real change touches the button, so that a press goes on undisturbed.
class SlotsSpinButton {
  public:
    enum class Picture { SPIN, STOP, GAMBLE, AUTOSPIN };
    struct Look {
        Picture picture = Picture::SPIN;
        bool isEnabled = false;
        bool operator==(const Look&) const = default;
    };
    struct Actions {
        std::function<void()> onTap;
        std::function<void()> onHold;
        std::function<bool()> canHold;  // shows the progress of holding
    };

    SlotsSpinButton(Ref<Button> button, Actions actions);

    void tick(double dt);
    void show(const Look& look);
    // Dimmed whatever its look, while something else has the screen.
    void setVeiled(bool isVeiled);

  private:
    void onTouch(TouchPhase phase);
    void startHolding();
    void endHolding();
    void give(double seconds, float scale, Ease ease);
    void apply();

    Ref<Button> button_;
    Ref<Skeleton> holdAnimation_;
    Actions actions_;
    std::optional<Look> look_;
    bool isVeiled_ = false;
    bool isPressingSpin_ = false;
    double holdingTime_ = 0;
};

}  // namespace slots
