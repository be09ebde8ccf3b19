#include "engine/scene/CurrentAction.h"

#include "engine/scene/Node.h"

namespace engine {
namespace {
CurrentAction* innermost = nullptr;
}

CurrentAction::CurrentAction(const Node& owner, std::size_t place)
    : owner_(owner), place_(place), outer_(innermost) {
    innermost = this;
}

CurrentAction::~CurrentAction() {
    innermost = outer_;
}

bool CurrentAction::interrupted() {
    return innermost && innermost->owner_.actionInterrupted(innermost->place_);
}

}  // namespace engine
