#pragma once

namespace slots {

// Opens the machine that the host wants joined: from the command line, a profile or an advert. False: none.
bool openJoinedMachine();

}  // namespace slots
