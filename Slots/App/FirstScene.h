#pragma once

namespace slots {

// What a program may open first, in place of its hall.

// The developer menu. False: it was not asked for.
bool openDeveloperMenu();
// The machine that the host wants joined: from the command line, a profile or an advert. False: none.
bool handleDirectFlow();

}  // namespace slots
