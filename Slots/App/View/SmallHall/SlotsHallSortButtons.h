#pragma once

#include <functional>

#include "Common/Prelude.h"

namespace slots {

enum class MachineOrder;

// "All games" and "Popular": buttons for the two orders of the lobby's machines. The choice is kept while the
// player is at a machine.
class SlotsHallSortButtons : public Sprite {
  public:
    // onSort: called when the player has chosen the other order.
    explicit SlotsHallSortButtons(std::function<void()> onSort) : onSort_(std::move(onSort)) {}
    void init() override;

  private:
    Ref<Button> addButton(const char* name, const char* text, float x, MachineOrder order);
    void choose(MachineOrder order);
    void refreshSortButtonImage();

    const std::function<void()> onSort_;
    Ref<Button> normal_, popular_;
};

}  // namespace slots
