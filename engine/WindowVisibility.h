#pragma once

namespace engine {

// Whether the player can see the window. Headless runs count as visible, unless a test says otherwise.
bool isWindowVisible();
void setWindowVisible(bool isVisible);

}  // namespace engine
