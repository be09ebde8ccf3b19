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

    // Called when the room is ready. Overrides may play a closing animation first.
    virtual void onRemoveSelf() { remove(); }

  protected:
    virtual void loadUI();

    std::string roomName;
};

// Darkens the current scene as soon as the player opens a machine, as its loading page may load slowly.
void showEnteringOverlay();

}  // namespace slots
