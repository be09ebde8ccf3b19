#pragma once

#include <span>
#include <string_view>

namespace server {

// What both ends of the wire must know of a command. One that is missing here is refused.
struct CommandTraits {
    // A repeated request is asked anew, or only told again what it has changed. What a page shows is asked
    // until it is answered; the page that has asked last gets the answer.
    enum Effect { Query, PageQuery, Mutation };
    // Requests of a room die with it: when the player leaves it or enters the next one, nobody waits for them
    // any more.
    enum Scope { Anywhere, InRoom, EntersRoom, LeavesRoom };
    // Some commands are answered with a response of the same name; all end with their result.
    enum Response { ResultOnly, SameName };

    std::string_view name;
    Effect effect;
    Scope scope;
    Response response;
};

std::span<const CommandTraits> commands();
const CommandTraits* findCommand(std::string_view name);  // null: there is none

}  // namespace server
