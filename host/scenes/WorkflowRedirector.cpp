#include "host/scenes/WorkflowRedirector.h"

#include "host/HostContext.h"

namespace host {

WorkflowRedirector& WorkflowRedirector::sharedInstance() {
    return HostContext::get().redirector();
}

void WorkflowRedirector::setJoinRoomDict(Json join) {
    joinRoomInfo_ = join.is_object() ? std::move(join) : Json::object();
    isJoinNeeded_ = !joinRoomInfo_.empty();
}

}  // namespace host
