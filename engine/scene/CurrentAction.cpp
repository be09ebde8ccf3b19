/*
 * Links nested marks through outer_, with the newest in innermost. Marks must be destroyed in
 * reverse order; without one, nothing counts as interrupted.
 */
#include "engine/scene/CurrentAction.h"

#include "engine/scene/Node.h"

namespace engine {
namespace {
CurrentAction* innermost = nullptr;
}

CurrentAction::CurrentAction(const Node& owner, std::size_t index)
    : owner_(owner), index_(index), outer_(innermost) {
    innermost = this;
}

CurrentAction::~CurrentAction() {
    innermost = outer_;
}

bool CurrentAction::isInterrupted() {
    return innermost && innermost->owner_.isActionInterrupted(innermost->index_);
}

}  // namespace engine
