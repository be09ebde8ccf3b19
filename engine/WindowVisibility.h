#pragma once

namespace engine {

// Whether a player may be looking at the window. Without a screen somebody is, until a test says otherwise.
bool isWindowVisible();
void setWindowVisible(bool isVisible);

}  // namespace engine
