#pragma once

#include <functional>
#include <optional>

#include "Common/Prelude.h"

namespace engine {
class Skeleton;
}

namespace slots {

// The spin button. Holding it down starts auto spin.
class SlotsSpinButton {
  public:
    enum class Picture { SPIN, STOP, GAMBLE, AUTOSPIN };
    struct State {
        Picture picture = Picture::SPIN;
        bool isEnabled = false;
        bool operator==(const State&) const = default;
    };
    // Pictured: the disabled button has its own picture, and an animation shows the progress of holding.
    // Tinted: the disabled button is the normal picture in grey.
    enum class Style { Pictured, Tinted };
    struct Actions {
        std::function<void()> onTap;
        std::function<void()> onHold;
        std::function<bool()> canHold;  // whether holding would start auto spin
    };

    SlotsSpinButton(Ref<Button> button, Style style, Actions actions);

    void tick(double dt);
    // Called every tick. A change of the state cancels the current press.
    void show(const State& look);

  private:
    void onTouch(TouchPhase phase);
    void showAutoSpinProgress();
    void hideAutoSpinProgress();
    void addAutoSpinProgressAction();
    void animateScale(double seconds, float scale, Ease ease);

    Ref<Button> button_;
    Style style_;
    Ref<Skeleton> holdAnimation_;  // null for Style::Tinted
    Actions actions_;
    std::optional<State> shownState_;
    bool isPressingSpin_ = false;
    double holdingTime_ = 0;
};

}  // namespace slots
