#include "host/scenes/WorkflowRedirector.h"

#include "host/HostContext.h"

namespace host {

WorkflowRedirector& WorkflowRedirector::sharedInstance() {
    return HostContext::get().redirector();
}

void WorkflowRedirector::setJoinRoomDict(Json join) {
    join_ = join.is_object() ? std::move(join) : Json::object();
    needed_ = !join_.empty();
}

}  // namespace host
