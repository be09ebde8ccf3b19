#include "engine/WindowVisibility.h"

namespace engine {
namespace {
bool seen = true;
}  // namespace

bool isSeen() {
    return seen;
}

void setSeen(bool isSeen) {
    seen = isSeen;
}

}  // namespace engine
