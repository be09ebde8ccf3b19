#pragma once

namespace engine {

// Whether the window is on the screen, even if other windows cover it. Headless runs count as visible, unless
// a test says otherwise.
bool isWindowVisible();
void setWindowVisible(bool isVisible);

}  // namespace engine
