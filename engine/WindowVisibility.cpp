#include "engine/WindowVisibility.h"

namespace engine {
namespace {
bool windowVisible = true;
}  // namespace

bool isWindowVisible() {
    return windowVisible;
}

void setWindowVisible(bool isVisible) {
    windowVisible = isVisible;
}

}  // namespace engine
