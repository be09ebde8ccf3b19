#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// Covers the machine screen until the room has been joined.
class SlotsBaseLoadingWidget : public Panel {
  public:
    explicit SlotsBaseLoadingWidget(std::string room) : roomName(std::move(room)) {}
    void init() override;
    void onEnter() override;
    void onExit() override;
    void update(double dt) override;

    // The room is ready. A skin may play its closing animation first.
    virtual void onRemoveSelf() { canRemoveSelf = true; }

  protected:
    virtual void loadUI();

    std::string roomName;
    bool canRemoveSelf = false;  // the overlay goes at its next update
};

// The scene that is left for a machine darkens at once, however long its loading page takes to be read.
void showEnteringOverlay();

}  // namespace slots
