#include "host/scenes/WorkflowRedirector.h"

namespace host {

void WorkflowRedirector::setJoinRoomDict(Json join) {
    joinRoomInfo_ = join.is_object() ? std::move(join) : Json::object();
    isJoinNeeded_ = !joinRoomInfo_.empty();
}

}  // namespace host
