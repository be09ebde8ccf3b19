#pragma once

#include <span>
#include <string_view>

namespace server {

// Properties of a command that client and server share. The server refuses commands that are not listed.
struct CommandTraits {
    // Query and PageQuery are executed again when resent, an executed Mutation is not. PageQuery is for data
    // that a page shows: resent until answered, and the response goes to the page that asked last.
    enum Effect { Query, PageQuery, Mutation };
    // Pending requests for a room are dropped when the player enters or leaves one.
    enum Scope { Anywhere, InRoom, EntersRoom, LeavesRoom };

    std::string_view name = {};
    Effect effect = Query;
    Scope scope = Anywhere;
};

std::span<const CommandTraits> commands();
const CommandTraits* findCommand(std::string_view name);  // null if unknown

}  // namespace server
