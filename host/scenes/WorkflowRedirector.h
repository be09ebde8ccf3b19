#pragma once

#include "engine/base/Json.h"
#include "host/Types.h"

namespace host {

// A room that the player is to join directly: from the command line, a profile or an advert.
class WorkflowRedirector {
  public:
    static WorkflowRedirector& sharedInstance();

    // Always a record, empty when no join is pending. Fields: machine, isTournament and the race's values;
    // `level` = a machine's server id as text, for the lobby.
    const Json& getJoinRoomDict() const { return join_; }
    void setJoinRoomDict(Json join);
    bool getNeedJoinRoom() const { return needed_; }
    void setNeedJoinRoom(bool needed) { needed_ = needed; }
    void clear() { needed_ = false; }
    void clearJoinRoomInfo() { join_ = Json::object(); }

  private:
    Json join_ = Json::object();
    bool needed_ = false;
};

}  // namespace host
