#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "host/HostEvents.h"

namespace slots {

inline constexpr std::size_t MAX_TOURNAMENT_MACHINE_NAME_BYTES = 13;

// Shows the machine's picture and name on the background of a pop-up. Returns the picture. `longestName` is
// in bytes.
Ref<Node> showTournamentMachine(Node& background, const SlotsMachineInfo& machine, std::size_t longestName);

// Adds a layout file in the middle of the screen, with its texts in the player's language.
Ref<Node> addTournamentLayout(Node& popup, const std::string& name);

// Base class of the pop-ups with the player's result in a tournament.
class SlotsTournamentPopup : public BaseGameView {
  public:
    void init() override;

  protected:
    void loadUI() override = 0;
    // Shows a button of the layout. All buttons are hidden at first.
    Ref<Button> showButton(const char* name, std::function<void()> onTap);
    void setLabelText(const char* name, const std::string& text);
    // Shows the machine, score, rank and prize of a finished tournament.
    void showEnd(const host::SlotsCurrentGameEndMessage& end, const std::optional<SlotsMachineInfo>& machine);
    // Leaves the machine for the lobby. The pop-up stays until the lobby is shown.
    void leaveTo(bool isTourneys);

    Ref<Node> background;

  private:
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
