#pragma once

#include "engine/base/Json.h"
#include "host/SharedInstance.h"
#include "host/Types.h"

namespace host {

// Room that the player joins directly, for example the one named on the command line.
class WorkflowRedirector : public SharedInstance<WorkflowRedirector> {
  public:
    // Returns an object that is empty if no join is pending. Fields: machine, isTournament and the values of
    // the tournament; `level` is the server's machine id as text, for the lobby.
    const Json& getJoinRoomDict() const { return joinRoomInfo_; }
    void setJoinRoomDict(Json join) { joinRoomInfo_ = std::move(join); }
    void clear() { joinRoomInfo_ = Json::object(); }

  private:
    Json joinRoomInfo_ = Json::object();
};

}  // namespace host
