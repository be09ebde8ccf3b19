#pragma once

#include <optional>
#include <string>

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"
#include "engine/graphics/ScopedSpriteSheet.h"
#include "host/HostEvents.h"

namespace slots {

inline constexpr std::size_t MAX_TOURNAMENT_MACHINE_NAME_BYTES = 13;  // bytes

// Picture and name of the machine on the background of a pop-up. Gives back the picture.
Ref<Node> showTournamentMachine(Node& background, const SlotsMachineInfo& machine, std::size_t longestName);

// In the middle of the screen, in the player's language.
Ref<Node> addTournamentLayout(Node& popup, const std::string& name);

// What the pop-ups at the end of a player's tournament share: the layout, the machine, rows of results.
class SlotsTournamentPopup : public BaseGameView {
  public:
    void init() override;

  protected:
    void loadUI() override = 0;
    // Shows the button; those that no pop-up asks for stay hidden.
    Ref<Button> showButton(const char* name, std::function<void()> onTap);
    void setLabelText(const char* name, const std::string& text);
    // A finished tournament: its machine, score, rank and prize.
    void showEnd(const host::SlotsCurrentGameEndMessage& end, const std::optional<SlotsMachineInfo>& machine);
    // Out of the machine, into the lobby. The pop-up stays until that comes.
    void leaveTo(bool isTourneys);

    Ref<Node> background;

  private:
    ScopedSpriteSheet sheet_;
};

}  // namespace slots
